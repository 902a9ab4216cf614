namespace Lavafall.Game.Tests;

/// An empty stage with the pieces that a test puts on it. It notes what is asked of the level.
sealed class TestBoard : IDisposable
{
    readonly TestGame game = new(scene: "stage");

    internal TestBoard()
    {
        game.Driver.Game.AsGame(() => Content.Make("element_pools"));       // what it loads comes in later frames
        Content.Asset<ScriptableEventNoParam>("lose_level").OnRaised += () => Losses++;
        game.Driver.Run(0.2f);
    }

    internal int Losses { get; private set; }
    internal GameDriver Driver => game.Driver;

    internal SceneObject Put(string piece, float x = 0, float y = 0, float turn = 0) =>
        TestGame.Put(piece, new(x, y), turn);

    internal T Put<T>(string piece, float x = 0, float y = 0, float turn = 0) where T : class =>
        Put(piece, x, y, turn).GetComponent<T>()
        ?? throw new InvalidOperationException($"{piece} has no {typeof(T).Name}.");

    /// How many pieces of a pool lie on the board.
    internal int Shown(string pool) => Driver.Find(pool).GetComponentsInChildren<RigidBody>().Count;

    public void Dispose() => game.Dispose();
}
