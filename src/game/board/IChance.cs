namespace Lavafall;

/// Something that may change a board though no pin is left: the player can touch it, or it comes by itself.
public interface IChance
{
    bool IsOpen { get; }
    Transform Transform { get; }
}
