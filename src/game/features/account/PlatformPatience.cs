using Lavafall.Engine;
using Orvane.Services;

namespace Orvane.SignIn;

/// How long somebody waits for the platform's code. While the platform asks the player, the time stands still.
static class PlatformPatience
{
    internal const float Seconds = 10;

    /// False when there is no answer in time.
    internal static async Task<bool> Wait(BoolVariable status)
    {
        for (var waited = 0f; !status.Value; waited += OutsideServices.Platform.IsAskingPlayer ? 0 : Time.UnscaledDelta)
        {
            if (waited > Seconds) return false;
            await Frames.Next();
        }
        return true;
    }
}
