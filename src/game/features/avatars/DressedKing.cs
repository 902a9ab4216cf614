namespace Orvane.SceneFlow;

/// Lies over a portrait of the player: the king in what he wears today, unless the player has chosen another portrait.
public class DressedKing : GameComponent
{
    [Designer] SceneObject picture;
    [Designer] AvatarContainer avatarContainer;

    protected override void OnCreated()
    {
        Listen(EventDispatcher.Of(EventDispatcherName.OnChangeAtatarUser), Show);
        Show();
    }

    void Show() => picture.SetActive(avatarContainer.AvatarCurrentUnit == avatarContainer.ListAvatar[0]);
}
