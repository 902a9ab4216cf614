namespace Orvane.Services;

/// There is no store on this computer: the card is the game's own, and the stars only get into the log.
sealed class LocalStoreReview : IStoreReview
{
    const string Service = "review", Card = "rating_card";

    public async Task<ReviewTicket> Request()
    {
        await Frames.Next();
        LocalServices.RequireWorking("The store's rating");
        return new();
    }

    public async Task Launch(ReviewTicket ticket)
    {
        LocalServices.RequireWorking("The store's rating");
        var stars = await Content.Make(Card).GetComponent<RatingCard>()!.Answer;
        ServiceLog.Write(Service, "rating", ("stars", stars));
    }
}
