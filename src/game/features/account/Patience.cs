using Lavafall.Online;

namespace Orvane.SignIn;

/// How long a player waits for others: nothing that he has opened may hang for ever.
static class Patience
{
    const float Seconds = 10;

    /// For the platform's code; false when there is no answer. While the platform asks the player, the time stands still.
    internal static async Task<bool> WaitFor(BoolVariable status)
    {
        for (var waited = 0f; !status.Value; waited += OutsideServices.Platform.IsAskingPlayer ? 0 : Time.UnscaledDelta)
        {
            if (waited > Seconds) return false;
            await Frames.Next();
        }
        return true;
    }

    /// The work itself goes on when the time is over.
    internal static async Task InTime(this Task work)
    {
        var end = Time.UnscaledNow + Seconds;
        await Frames.Until(() => work.IsCompleted || Time.UnscaledNow > end);
        if (work.IsCompleted) await work;
        else throw new OnlineException(OnlineFailure.Unreachable, $"There is no answer after {Seconds} seconds.");
    }
}
