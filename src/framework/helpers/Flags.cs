using System.Runtime.CompilerServices;

namespace Orvane;

public static partial class C
{
    /// True when both have any bit in common. Unlike the standard test it never allocates.
    public static bool HasFlagUnsafe<T>(this T lhs, T rhs) where T : unmanaged, Enum => Unsafe.SizeOf<T>() switch
    {
        1 => (Unsafe.BitCast<T, byte>(lhs) & Unsafe.BitCast<T, byte>(rhs)) != 0,
        2 => (Unsafe.BitCast<T, ushort>(lhs) & Unsafe.BitCast<T, ushort>(rhs)) != 0,
        4 => (Unsafe.BitCast<T, uint>(lhs) & Unsafe.BitCast<T, uint>(rhs)) != 0,
        8 => (Unsafe.BitCast<T, ulong>(lhs) & Unsafe.BitCast<T, ulong>(rhs)) != 0,
        _ => throw new Exception("Size does not match a known Enum backing type."),
    };
}
