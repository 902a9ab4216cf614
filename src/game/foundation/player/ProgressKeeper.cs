using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// Writes the progress to the disk when a level has ended, and again when its coins and lives have been settled and the
/// player goes on. A game that dies costs one level at most. It belongs into the scene that is always there.
public class ProgressKeeper : GameComponent
{
    [Designer] ScriptableEventNoParam reCreateLevelLoadedEvent;
    [Designer] ScriptableEventString changeSceneEvent;

    protected override void WhenCreated()
    {
        EventDispatcher.AddListener(EventDispatcherName.OnShowEndGamePopup, Data.TrySaveAll);
        reCreateLevelLoadedEvent.OnRaised += Data.TrySaveAll;
        changeSceneEvent.OnRaised += SaveBeforeScene;
    }

    protected override void WhenDestroyed()
    {
        EventDispatcher.RemoveListener(EventDispatcherName.OnShowEndGamePopup, Data.TrySaveAll);
        reCreateLevelLoadedEvent.OnRaised -= Data.TrySaveAll;
        changeSceneEvent.OnRaised -= SaveBeforeScene;
    }

    static void SaveBeforeScene(string scene) => Data.TrySaveAll();
}
