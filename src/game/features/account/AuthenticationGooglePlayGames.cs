using Lavafall.Online;

namespace Orvane.SignIn;

/// Gets one-time codes from the platform. Others never call it: they set `status` to false, raise one of the two
/// requests, and read `serverCode` when `status` is true. An empty code means that it has failed.
public class AuthenticationGooglePlayGames : GameComponent
{
    [Designer] StringVariable serverCode;
    [Designer] BoolVariable status;
    [Designer] ScriptableEventNoParam loginEvent, getNewServerCode;

    public static bool IsSignIn() => OutsideServices.Platform.IsSignedIn;

    protected override void OnStarted()
    {
        serverCode.Value = "";
        Listen(loginEvent, OnGooglePlayGameLogin);
        Listen(getNewServerCode, OnGetNewServerCode);
    }

    public void OnGooglePlayGameLogin() => Answer(LoginGooglePlayGames()).Forget();

    public void OnGetNewServerCode()
    {
        if (IsSignIn()) Answer(GetNewServerCode()).Forget();
    }

    public Task<(string Code, bool Done)> LoginGooglePlayGames() => Try(async platform =>
        await platform.SignInSilently() || await platform.SignInWithPrompt() ? await platform.RequestServerCode() : "");

    public Task<(string Code, bool Done)> GetNewServerCode() => Try(platform => platform.RequestServerCode());

    static async Task<(string Code, bool Done)> Try(Func<IGamePlatform, Task<string>> request)
    {
        try { return (await request(OutsideServices.Platform), true); }
        catch (Exception failure) when (failure is OnlineException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The platform gives no code: {failure.Message}");
            return ("", true);
        }
    }

    /// The code first: whoever waits for `status` reads it then.
    async Task Answer(Task<(string Code, bool Done)> request)
    {
        (serverCode.Value, var done) = await request;
        status.Value = done;
    }
}
