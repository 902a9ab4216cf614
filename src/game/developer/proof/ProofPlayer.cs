using Lavafall.Engine;
using Orvane.LevelSystem;

namespace Lavafall;

/// Plays a line of a level's proof with real taps, in a window or without one.
public static class ProofPlayer
{
    const float LongestWait = 4;
    const float ShortestWait = 0.5f;
    const float RestingSpeed = 0.25f;

    /// `pace` is the time between two pulls of somebody in a hurry. He still waits where the proof says so.
    public static async Task Play(IReadOnlyList<ProofStep> steps, float? pace = null)
    {
        await Start();
        foreach (var step in steps)
        {
            if (step.Wait is { } seconds) await Frames.Seconds(MathF.Max(seconds, pace ?? 0));
            else if (pace is { } hurried) await Frames.Seconds(hurried);
            else await Rest();
            if (step.Pin == null) throw new InvalidOperationException("A pin of the level's proof is gone before its turn.");
            await Tap(step.Pin);
        }
        await Rest();
    }

    /// Pulls all pins in any order, as somebody who doesn't think, but looks each time what comes of it.
    public static async Task PlayAtRandom()
    {
        await Start();
        var pins = Runtime.Current.Scenes.FindAll<Pin>();
        while (pins.Count > 0)
        {
            await Rest();
            var next = Dice.Range(0, pins.Count);
            if (pins[next] != null && pins[next].SceneObject.ActiveInHierarchy) await Tap(pins[next].SceneObject);
            pins.RemoveAt(next);
            await Frames.Seconds(LongestWait);
        }
    }

    /// Pulls these pins in this order, whatever comes of it, and then again those that have slid back. It tells with
    /// each pull how many that makes.
    public static async Task PlayInOrder(IReadOnlyList<Pin> pins, float secondsBetween, Action<int> tell)
    {
        const int rounds = 3;
        await Start();
        for (var i = 0; i < rounds * pins.Count; i++)
        {
            var pin = pins[i % pins.Count];
            if (pin == null || !pin.SceneObject.ActiveInHierarchy) continue;
            tell(Math.Min(i + 1, pins.Count));
            await Tap(pin.SceneObject);
            await Frames.Seconds(secondsBetween);
        }
    }

    /// The hero may have to walk in first.
    static Task Start() =>
        Frames.Until(() => Runtime.Current.Scenes.FindFirst<InputManager>() is not { CanTouch: false });

    static async Task Rest()
    {
        var start = Time.Now;
        await Frames.Seconds(ShortestWait);
        await Frames.Until(() => Time.Now - start > LongestWait || IsBoardAtRest());
    }

    static bool IsBoardAtRest()
    {
        foreach (var body in Runtime.Current.Scenes.FindAll<RigidBody>())
            if (body.Type == BodyType.Dynamic && body.Velocity.LengthSquared() > RestingSpeed * RestingSpeed) return false;
        return true;
    }

    static async Task Tap(SceneObject pin)
    {
        var at = Camera.Main!.WorldToScreen(pin.Transform.Position2D);
        await Frames.Until(() => !Pointer.IsInterfaceAt(at));      // the level may still lie in the dark
        var input = Runtime.Current.InputQueue;
        input.Press(at);
        await Frames.Next();
        input.Release(at);
        await Frames.Next();
    }
}
