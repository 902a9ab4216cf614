namespace Lavafall;

/// The finger of somebody who plays a proof: it waits until what it wants can be reached, then taps, holds or drags.
static class ProofFinger
{
    const float SecondsToDrag = 0.2f, SecondsToRest = 1;
    const int TapsUntilTired = 8;

    /// On the screen, a board has moved less than this in a frame when it, or the camera, has arrived.
    const float Standing = 0.01f;

    /// Returns when the board is shown and stands still before the camera.
    internal static async Task Arrival(SceneObject board)
    {
        var last = new Vector2(float.NaN);
        await Frames.Until(() =>
        {
            if (board == null) throw new InvalidOperationException("A board that the level's proof waits for is gone.");
            if (!board.ActiveInHierarchy) return false;
            var now = GameDriver.ScreenPlace(board);
            var stands = Vector2.Distance(now, last) < Standing && IsSeen(board);
            last = now;
            return stands;
        });
    }

    /// Nobody taps beside the picture.
    internal static bool IsSeen(SceneObject thing) => GameDriver.ScreenPlace(thing).X is var x && x > 0 && x < Screen.Width;

    internal static async Task Touch(SceneObject target, Vector2 drag = default, float hold = 0)
    {
        await Frames.Until(() => target == null || CanReach(target));      // the level may still lie in the dark
        if (target == null) return;                                        // what moves may be gone by now
        var from = GameDriver.ScreenPlace(target);
        var to = GameDriver.ScreenPlace(target, drag);
        var input = Runtime.Current.InputQueue;
        input.Press(from);
        await Frames.Next();
        if (drag != default)
            for (var start = Time.Now; Time.Now - start < SecondsToDrag;)
            {
                input.Move(Vector2.Lerp(from, to, (Time.Now - start) / SecondsToDrag));
                await Frames.Next();
            }
        if (drag != default) input.Move(to);
        if (hold > 0) await Frames.Seconds(hold);
        input.Release(to);
        await Frames.Next();
    }

    /// Taps again and again, and rests now and then.
    internal static async Task Tap(SceneObject target, int taps, float perSecond)
    {
        var next = Time.Now;
        await Touch(target);
        for (var tap = 1; tap < taps; tap++)
        {
            next += 1 / perSecond + (tap % TapsUntilTired == 0 ? SecondsToRest : 0);
            await Frames.Until(() => Time.Now >= next);
            if (target == null || !CanReach(target)) return;
            await Touch(target);
        }
    }

    /// Nothing of the interface lies over it but its own parts.
    static bool CanReach(SceneObject target)
    {
        var over = Pointer.InterfaceAt(GameDriver.ScreenPlace(target))?.Transform;
        if (over == null) return true;
        while (over != null && over != target.Transform) over = over.Parent;
        return over != null;
    }
}
