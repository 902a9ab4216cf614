namespace Orvane.SceneFlow;

/// The very first picture, the game's name. Behind it comes the scene that lives as long as the game, which leads to
/// the first page. Only who waits longer sees the loading screen: on a fresh installation its own pictures take seconds
/// to make.
public class EntryPoint : GameComponent
{
    /// In this time most players are at home.
    const float Patience = 0.5f;

    protected override void OnCreated() => Runtime.Current.Scenes.KeepForever(SceneObject);

    protected override void OnStarted() => MakeWay().Forget();

    /// Shows what has come behind the name.
    public static void Leave()
    {
        if (Runtime.Current.Scenes.FindFirst<EntryPoint>()?.SceneObject is { } name) name.Go(name.Destroy);
    }

    static async Task MakeWay()
    {
        try
        {
            await Frames.Until(static () => Content.IsReady);
            await Preparation.Measure(Content.Template("scenes/" + SceneLoader.Persistent));
            Runtime.Current.Scenes.Load(SceneLoader.Persistent);
            await Content.LoadTemplate("scenes/" + SceneLoader.Persistent);
            if (!Standstill.IsOn) await Frames.UnscaledSeconds(Patience);      // otherwise a notice lies over it
            Leave();
        }
        catch (Exception failure) { GameStart.Fail(failure); }
    }
}
