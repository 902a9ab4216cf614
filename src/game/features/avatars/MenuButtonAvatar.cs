namespace Orvane.SceneFlow;

/// The player's portrait on the home screen, which leads to his profile.
public class MenuButtonAvatar : HomeButton
{
    [Designer] Image frame, render;

    /// In place of the king's portrait.
    [Designer] SceneObject dressedKing;
    [Designer] AvatarContainer avatarContainer;

    protected override void OnStarted()
    {
        base.OnStarted();
        Listen(EventDispatcher.Of(EventDispatcherName.OnChangeAtatarUser), SetupRender);
        SetupRender();
    }

    public override void WhenClosed() => SetupRender();

    void SetupRender()
    {
        var avatar = avatarContainer.AvatarCurrentUnit;
        (frame.Sprite, render.Sprite) = (avatar.frame, avatar.icon);
        dressedKing.SetActive(avatar == avatarContainer.ListAvatar[0]);
    }
}
