namespace Orvane.SceneFlow;

/// Is there only when a page or popup of home is open to the player: before, it would mean nothing to him.
public class OnlyWith : GameComponent
{
    [Designer] string template;
    [Designer] Home home;

    protected override void OnCreated() => SceneObject.SetActive(home.IsOpen(template));
}
