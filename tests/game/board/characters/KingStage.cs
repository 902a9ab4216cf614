/*
 * Prepares the stage for tests about the king: a floor with its top at height 0, the king, and
 * counters for wins and losses. The constructor builds these first and only then raises
 * start_level, followed by 0.2 s. The test framework makes a new instance for each test, so counts
 * and stage start afresh, and Dispose ends the game.
 */
namespace Lavafall.Game.Tests.Characters;

/// A king on a floor, and a level that has begun.
public abstract class KingStage : IDisposable
{
    readonly TestGame game = new(scene: "stage");

    protected KingStage()
    {
        TestGame.Build(new(0, -0.5f), new(40, 1));
        King = Content.Make("characters/king").GetComponent<KingCharacter>()!;
        Channel("win_level").OnRaised += () => Wins++;
        Channel("lose_level").OnRaised += () => Losses++;
        Channel("start_level").Raise();
        Run(0.2f);
    }

    private protected KingCharacter King { get; }
    protected int Wins { get; private set; }
    protected int Losses { get; private set; }

    public void Dispose() => game.Dispose();

    protected void Run(float seconds) => game.Driver.Run(seconds);

    protected static ScriptableEventNoParam Channel(string name) => Content.Asset<ScriptableEventNoParam>(name);

    protected static SceneObject Put(string template, Vector2 at) => TestGame.Put(template, at);
}
