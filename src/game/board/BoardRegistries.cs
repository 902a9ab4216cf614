namespace Lavafall;

// The live things of one kind, shared by all who hold the asset. They enter and leave by themselves.

public sealed class PinRuntimeSetSO : RuntimeSetSO<Pin>;

public sealed class BombRuntimeS0 : RuntimeSetSO<Bomb>
{
    public List<Bomb> bombs => Items;
}
