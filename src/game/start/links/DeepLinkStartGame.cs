/// Keeps the link with which the game was started for the home screen.
public class DeepLinkStartGame : GameComponent
{
    [Designer] StringVariable deepLinkUrl;

    protected override void OnStarted()
    {
        if (Device.LaunchLink != "") deepLinkUrl.Value = Device.LaunchLink;
    }
}
