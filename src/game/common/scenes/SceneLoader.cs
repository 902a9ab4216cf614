namespace Orvane.SceneFlow;

/// Changes the scene that lies beside "persistent", which always stays. The new one is made ready first, then the old
/// one goes, and only then the new one comes: both may hold containers of the same name.
/// A scene that can't be loaded leads home.
public class SceneLoader : GameComponent
{
    internal const string Persistent = "persistent", Home = "menu";

    [Designer] ScriptableEventString changeSceneEvent;
    string? wanted;

    /// From the wish for another scene until it is there; what covers the change waits for it.
    [field: PerGame] public static bool IsChanging { get; private set; }

    protected override void OnStarted() => Listen(changeSceneEvent, OnChangeScene);

    public void OnChangeScene(string sceneName)
    {
        wanted = sceneName;
        if (!IsChanging) Change().Forget();
    }

    async Task Change()
    {
        IsChanging = true;
        try
        {
            for (string? shown = null; shown != wanted;)
            {
                shown = wanted;
                if (await IsReady(shown!)) Show(shown!);
                else if (await IsReady(Home)) Show(Home);
            }
        }
        finally { IsChanging = false; }
    }

    static async Task<bool> IsReady(string scene)
    {
        try
        {
            await Content.LoadTemplate("scenes/" + scene);
            return true;
        }
        catch (Exception failure)
        {
            Log.Failure(failure, null, $"loading the scene \"{scene}\"");
            return false;
        }
    }

    static void Show(string scene)
    {
        var scenes = Runtime.Current.Scenes;
        for (var i = scenes.Loaded.Count - 1; i >= 0; i--)
            if (scenes.Loaded[i].Name != Persistent) scenes.Unload(scenes.Loaded[i]);
        // At once: what the scene makes from now on has to go with it.
        scenes.SetActive(scenes.Load(scene, SceneMode.Additive));
    }
}
