using System.Runtime.CompilerServices;

namespace Orvane;

public static partial class C
{
    /// Calls a callback that is meant for one use, then forgets it, together with whatever it put in its own place.
    public static void CallActionClean(ref Action? action)
    {
        if (action == null) return;
        action();
        action = null;
    }

    /// True when both have any bit in common. Unlike the standard test it never allocates.
    public static bool HasFlagUnsafe<T>(this T lhs, T rhs) where T : unmanaged, Enum => Unsafe.SizeOf<T>() switch
    {
        1 => (Unsafe.BitCast<T, byte>(lhs) & Unsafe.BitCast<T, byte>(rhs)) != 0,
        2 => (Unsafe.BitCast<T, ushort>(lhs) & Unsafe.BitCast<T, ushort>(rhs)) != 0,
        4 => (Unsafe.BitCast<T, uint>(lhs) & Unsafe.BitCast<T, uint>(rhs)) != 0,
        8 => (Unsafe.BitCast<T, ulong>(lhs) & Unsafe.BitCast<T, ulong>(rhs)) != 0,
        _ => throw new Exception("Size does not match a known Enum backing type."),
    };

    /// App.Delay with this component as its owner: it ends silently when the component is destroyed.
    public static DelayHandle Delay(this EngineComponent target, float duration, Action? onComplete,
        Action<float>? onUpdate = null, bool isLooped = false, bool useRealTime = false) =>
        App.Delay(target, duration, onComplete, onUpdate, isLooped, useRealTime);
}
