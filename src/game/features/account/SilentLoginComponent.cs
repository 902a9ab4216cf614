using Lavafall.Online;

namespace Orvane.Services;

/// Signs the player in without a word, so that leaderboards and backups find him there.
public class SilentLoginComponent : GameComponent
{
    /// Home comes first: nobody needs the account in the first moment.
    [Designer] float delay;
    [Designer] BoolVariable? isServiceInitialized;

    protected override void OnStarted() => Init().Forget();

    async Task Init()
    {
        if (delay > 0) await Frames.Seconds(delay);
        if (isServiceInitialized != null) await Frames.Until(() => isServiceInitialized.Value);
        // A server hears of the player only when he has answered the notice about it.
        if (!OutsideServices.Files.AreLocal) await TrackingConsent.Given;
        try { await OutsideServices.Account.SignInAnonymously(); }
        catch (OnlineException failure) { Log.Info($"The player is not signed in yet: {failure.Message}"); }
    }
}
