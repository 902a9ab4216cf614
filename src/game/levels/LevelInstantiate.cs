namespace Orvane.LevelSystem;

/// Puts a copy of the level loaded last on the stage: when the gameplay scene starts, and whenever somebody asks for
/// the level anew. A cut-scene hides it.
public class LevelInstantiate : GameComponent
{
    [Designer] ScriptableEventGetLevelCached loadLevelCachedEvent;
    [Designer] ScriptableEventNoParam reCreateLevelLoadedEvent;
    [Designer] ScriptableEventNoParam cutSceneEvent;
    [Designer] ScriptableEventNoParam setDefaultCameraEvent;
    [Designer] ScriptableEventNoParam trackingStartLevelEvent;
    [Designer] SceneObject root;

    protected override void OnEnabled()
    {
        Listen(reCreateLevelLoadedEvent, OnReCreateLevelLoaded);
        Listen(cutSceneEvent, OnHideLevel);
    }

    protected override void OnStarted() => InstantiateLevel();

    public void InstantiateLevel()
    {
        var template = loadLevelCachedEvent.Raise();
        trackingStartLevelEvent.Raise();
        if (template == null) Log.Warning("The stage stays empty: no level has been loaded yet.", this);
        else template.SceneObject.Copy(root.Transform);
    }

    public void OnReCreateLevelLoaded()
    {
        root.Transform.RemoveAllChildren(force: true);
        setDefaultCameraEvent.Raise();
        InstantiateLevel();
    }

    public void OnHideLevel()
    {
        foreach (var level in root.Transform.Children) level.SceneObject.SetActive(false);
    }
}
