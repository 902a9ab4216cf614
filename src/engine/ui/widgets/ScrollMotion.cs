namespace Lavafall.Engine;

/// How the content of a `ScrollView` moves by itself, along one axis. Worked out exactly, so that it feels the same at
/// any frame rate.
static class ScrollMotion
{
    /// Pulled 200 units too far, the content is back in half a second; thrown against its end, it runs over by a
    /// thirtieth of its speed.
    const float SpringRate = 12.5f;
    const float WheelRate = 20;

    /// Slower is at rest, in units a second; nearer has arrived.
    const float Rest = 1, Near = 0.5f;

    /// Back to the end that it lies beyond, without swinging.
    internal static (float Way, float Speed) Spring(float beyond, float speed, float seconds)
    {
        var pull = speed + SpringRate * beyond;
        var fading = MathF.Exp(-SpringRate * seconds);
        var left = (beyond + pull * seconds) * fading;
        speed = (speed - SpringRate * pull * seconds) * fading;
        return MathF.Abs(left) < Near && MathF.Abs(speed) < Near * SpringRate ? (-beyond, 0) : (left - beyond, speed);
    }

    /// On after a throw. `kept` is the part of the speed that is left after a second.
    internal static (float Way, float Speed) Glide(float speed, float kept, float seconds)
    {
        speed *= MathF.Pow(kept, seconds);
        return MathF.Abs(speed) < Rest ? (0, 0) : (speed * seconds, speed);
    }

    /// The next part of the way that the wheel has asked for: quick, but not at one blow, so that the eye keeps its row.
    internal static float Roll(float asked, float seconds) =>
        MathF.Abs(asked) < Near ? asked : asked * (1 - MathF.Exp(-WheelRate * seconds));

    /// How far a finger stretches the list that pulls it beyond its end: ever less, and never by a whole window.
    internal static float Stretch(float beyond, float window) =>
        MathF.Sign(beyond) * (1 - 1 / (MathF.Abs(beyond) * 0.55f / window + 1)) * window;
}
