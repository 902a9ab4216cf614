namespace Lavafall.SampleScenes;

/// Shows a page of home's row by itself.
public class HomePageSample : GameComponent
{
    protected override void OnStarted()
    {
        Need<MenuSwapView>().Setup();
        Need<MenuSwapView>().SetupWhenComplete();
    }
}
