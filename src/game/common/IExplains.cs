namespace Lavafall;

/// An explanation that lies over the board until the player has tapped its button.
public interface IExplains
{
    Button GotItButton { get; }
}
