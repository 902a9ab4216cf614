namespace Lavafall;

/// Stands above the bombs of a board. It only keeps how they were laid out.
public sealed class SpawnBombManager : GameComponent, IPinMap
{
    [Designer] public Bomb? bomb;
    [Designer] public int count;
    [Designer] public float space = 5;
    [Designer] public int numberInRow;
}
