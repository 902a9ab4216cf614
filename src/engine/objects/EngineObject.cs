using System.Diagnostics.CodeAnalysis;

namespace Lavafall.Engine;

/// Base of everything that can be destroyed: scene objects, components and data assets.
/// A destroyed object reads as missing: compare with `== null` (never `is null`), or use `Alive()` before `?.`.
public abstract class EngineObject
{
    [PerGame] static int lastId;

    public virtual string Name { get; set; } = "";
    public int InstanceId { get; } = Interlocked.Increment(ref lastId);
    public bool IsDestroyed { get; internal set; }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b)) return true;
        if (a is null) return b!.IsDestroyed;
        return b is null && a.IsDestroyed;
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => InstanceId;
    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class EngineObjectExtensions
{
    /// The object, or a true null when it has been destroyed: `target.Alive()?.Explode()`.
    public static T? Alive<T>(this T? value) where T : class => value.IsMissing() ? null : value;

    /// Also for interfaces, where `== null` does not know about destruction.
    public static bool IsMissing([NotNullWhen(false)] this object? value) =>
        value is null or EngineObject { IsDestroyed: true };
}
