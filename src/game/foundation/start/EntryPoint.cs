using Lavafall;
using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// All that the first scene does: it makes way for the one that lives as long as the game.
public class EntryPoint : GameComponent
{
    protected override void WhenStarted()
    {
        try { Runtime.Current.Scenes.Load(SceneLoader.Persistent); }
        catch (Exception failure) { GameStart.Fail(failure); }
    }
}
