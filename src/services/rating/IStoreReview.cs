namespace Orvane.Services;

/// The store's own card on which players rate the game without leaving it. A request that fails throws an `IOException`.
public interface IStoreReview
{
    /// A ticket serves for one launch.
    Task<ReviewTicket> Request();

    /// Done when the card has gone. Whether the player has rated is the store's secret.
    Task Launch(ReviewTicket ticket);
}

public class ReviewTicket;
