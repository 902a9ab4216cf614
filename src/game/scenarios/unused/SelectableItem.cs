namespace Lavafall;

/// For buttons and animations of a template: tells that something was chosen.
public sealed class SelectableItem : GameComponent
{
    [Designer] ScriptableEventNoParam onItemSelectedEvent;

    public void Select() => onItemSelectedEvent.Raise();
}
