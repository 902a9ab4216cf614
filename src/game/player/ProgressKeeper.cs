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
        Listen(EventDispatcher.Of(EventDispatcherName.OnShowEndGamePopup), Data.TrySaveAll);
        Listen(reCreateLevelLoadedEvent, Data.TrySaveAll);
        Listen(changeSceneEvent, SaveBeforeScene);
    }

    static void SaveBeforeScene(string scene) => Data.TrySaveAll();
}
