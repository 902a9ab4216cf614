using Lavafall;
using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// All that the first scene does: it makes way for the one that lives as long as the game. On a fresh installation the
/// pictures of that one take seconds to make; until then the player sees the game's name.
public class EntryPoint : GameComponent
{
    protected override void WhenStarted() => MakeWay().Forget();

    static async Task MakeWay()
    {
        try
        {
            if (Runtime.Current.Options.Picture == PictureMode.Window)
            {
                await Frames.Next();
                await Content.LoadTemplate("scenes/" + SceneLoader.Persistent);
            }
            Runtime.Current.Scenes.Load(SceneLoader.Persistent);
        }
        catch (Exception failure) { GameStart.Fail(failure); }
    }
}
