namespace Orvane.Services;

/// The key that leads to the player on any computer: whoever knows it is the player. What can't be done ends in an
/// OnlineException, and the player can try again.
public interface IPlayerKey
{
    /// For the player's eyes only. Null until he has one.
    string? Text { get; }

    /// A new key takes its place. Nobody gets in with the old one, and whoever has is thrown out.
    Task Renew();

    /// Becomes the player of another key. Fails with Missing, and changes nothing, when it leads to nobody.
    Task Use(string key);
}
