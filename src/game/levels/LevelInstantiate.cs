namespace Orvane.LevelSystem;

/// The stage: puts a copy of a level on it, in place of the one before. That is the level loaded last when the gameplay scene
/// starts, and whenever somebody asks for it anew. A cut-scene hides it.
public class LevelInstantiate : GameComponent
{
    [Designer] ScriptableEventGetLevelCached loadLevelCachedEvent;
    [Designer] ScriptableEventNoParam reCreateLevelLoadedEvent;
    [Designer] ScriptableEventNoParam cutSceneEvent;
    [Designer] ScriptableEventNoParam setDefaultCameraEvent;
    [Designer] ScriptableEventNoParam trackingStartLevelEvent;
    [Designer] SceneObject root;

    /// Missing while a cut-scene hides it.
    internal LevelComponent? Level => root.GetComponentInChildren<LevelComponent>();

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
        else Put(template);
    }

    public void OnReCreateLevelLoaded() => InstantiateLevel();

    public void OnHideLevel()
    {
        foreach (var level in root.Transform.Children) level.SceneObject.SetActive(false);
        if (Camera.Main is { } eye) eye.Distance = 1;
    }

    internal void Put(LevelComponent template)
    {
        root.Transform.RemoveAllChildren(force: true);
        setDefaultCameraEvent.Raise();
        var level = template.SceneObject.Copy(root.Transform);
        if (Camera.Main is not { } eye) return;
        eye.Distance = AirBeside.DistanceFrom(level);
        eye.Transform.Position += new Vector3(0, MiddleOfBoard.HeightFor(level), 0);
    }
}
