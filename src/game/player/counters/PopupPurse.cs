namespace Orvane.SceneFlow;

/// The coins above a popup that opens at home and in levels: exactly over the counter that lies there behind it.
public class PopupPurse : GameComponent
{
    [Designer] SceneObject atHome, inLevel;
    [Designer] Home home;

    protected override void OnCreated()
    {
        atHome.SetActive(home.Scene != null);
        inLevel.SetActive(home.Scene == null);
    }
}
