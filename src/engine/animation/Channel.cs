namespace Lavafall.Engine.Animation;

/// How a value goes from one key to the next.
public enum KeyEase : byte { Smooth, Linear, In, Out, Step }

public readonly record struct Keyframe(float Time, float Value, KeyEase Ease = KeyEase.Smooth);

/// One value that changes over time. Outside its keys the first and the last value hold.
public sealed class Channel(params Keyframe[] keys)
{
    public float At(float time)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        var next = 1;
        while (next < keys.Length && keys[next].Time <= time) next++;
        var from = keys[next - 1];
        if (next == keys.Length) return from.Value;

        var to = keys[next];
        var u = (time - from.Time) / (to.Time - from.Time);
        u = from.Ease switch
        {
            KeyEase.Linear => u,
            KeyEase.In => u * u,
            KeyEase.Out => u * (2 - u),
            KeyEase.Step => 0,
            _ => u * u * (3 - 2 * u),
        };
        return from.Value + (to.Value - from.Value) * u;
    }
}
