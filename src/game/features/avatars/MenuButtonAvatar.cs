namespace Orvane.SceneFlow;

/// The player's portrait on the home screen, which leads to his profile.
public class MenuButtonAvatar : HomeButton
{
    [Designer] Image frame, render;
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
    }
}
