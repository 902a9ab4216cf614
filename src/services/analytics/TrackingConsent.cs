namespace Orvane.Tracking;

/// Whether the player has read what is sent about him. Until then, nobody outside learns who or where he is.
public static class TrackingConsent
{
    [PerGame] static TaskCompletionSource? given;

    /// Done once he has answered; never in a game without a player.
    public static Task Given => (given ??= new()).Task;

    public static void Give() => (given ??= new()).TrySetResult();
}
