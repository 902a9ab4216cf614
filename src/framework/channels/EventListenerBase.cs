namespace Orvane;

/// How long a listener component hears its channels.
public enum ListenerBinding
{
    /// From its creation to its end, also while it is switched off.
    UntilDestroy,

    /// Only while it is switched on.
    UntilDisable,
}

/// Base of the components that answer channels with operations named in a template.
public abstract class EventListenerBase : GameComponent
{
    [Designer] protected ListenerBinding binding;

    /// Joins all channels of this listener, or leaves them.
    protected abstract void ToggleRegistration(bool toggle);

    protected override void OnCreated()
    {
        if (binding == ListenerBinding.UntilDestroy) ToggleRegistration(true);
    }

    protected override void OnEnabled()
    {
        if (binding == ListenerBinding.UntilDisable) ToggleRegistration(true);
    }

    protected override void OnDisabled()
    {
        if (binding == ListenerBinding.UntilDisable) ToggleRegistration(false);
    }

    protected override void OnDestroyed()
    {
        if (binding == ListenerBinding.UntilDestroy) ToggleRegistration(false);
    }
}
