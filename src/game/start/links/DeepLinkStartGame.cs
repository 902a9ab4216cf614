using Lavafall.Engine;
using Orvane;

/// Keeps the link with which the game was started for the home screen.
public class DeepLinkStartGame : EngineComponent
{
    [Designer] StringVariable deepLinkUrl;

    protected override void WhenStarted()
    {
        if (Device.LaunchLink != "") deepLinkUrl.Value = Device.LaunchLink;
    }
}
