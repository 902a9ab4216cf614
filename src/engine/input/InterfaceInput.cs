namespace Lavafall.Engine;

/// The switch of a scene for touches on the interface. As long as the loaded scenes have such switches,
/// one of them must be on; without any, the interface always listens.
public sealed class InterfaceInput : Component
{
    [PerGame] static readonly List<InterfaceInput> all = [];

    internal static bool IsOn
    {
        get
        {
            foreach (var one in all)
                if (one.IsActiveAndEnabled) return true;
            return all.Count == 0;
        }
    }

    protected internal override void OnCreated() => all.Add(this);
    protected internal override void OnDestroyed() => all.Remove(this);
}
