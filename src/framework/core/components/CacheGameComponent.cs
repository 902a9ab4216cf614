using System.Diagnostics.CodeAnalysis;

namespace Orvane;

/// A component that works on another one of its object: it finds that one when it is created,
/// unless a template has named another.
public abstract class CacheGameComponent<T> : GameComponent where T : class
{
    [Designer, AllowNull] protected T component;

    public Transform CachedTransform { get; private set; } = null!;

    protected override void OnCreated()
    {
        CachedTransform = Transform;
        if (component.IsMissing()) component = GetComponent<T>();
    }
}
