/*
 * Pairs a value with an on/off switch and converts implicitly from the value, to the value and,
 * for the switch, to bool.
 */
namespace Orvane;

/// A designers' value with a switch. Comparing looks at the value only, not at the switch.
public struct Optional<T>(bool enabled, T value)
{
    [Designer] bool enabled = enabled;
    [Designer] T value = value;

    public Optional(T value) : this(true, value) { }

    public readonly bool Enabled => enabled;
    public readonly T Value => value;

    public static implicit operator Optional<T>(T value) => new(value);
    /// <summary>
    /// Hands out the value even when the switch is off, so ask Enabled first where that matters.
    /// </summary>
    public static implicit operator T(Optional<T> optional) => optional.value;
    public static implicit operator bool(Optional<T> optional) => optional.enabled;

    public static bool operator ==(Optional<T> left, Optional<T> right) => left.Equals(right.value);
    public static bool operator !=(Optional<T> left, Optional<T> right) => !(left == right);

    /// <summary>
    /// Expects the bare value, not another Optional, which is why == passes right.value. Two nulls
    /// are equal.
    /// </summary>
    public readonly override bool Equals(object? other) => value?.Equals(other) ?? other == null;
    public readonly override int GetHashCode() => value!.GetHashCode();
    public readonly override string ToString() => value!.ToString()!;
}
