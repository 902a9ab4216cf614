namespace Lavafall;

/// Something that a player can do on a board.
public interface IMove : Orvane.IGameObjectSource
{
    /// It is there to be done, now or in a moment. False: it is gone, or stuck.
    bool IsLeft { get; }

    /// It can be done now.
    bool IsOpen => IsLeft;

    /// Where a finger takes it.
    SceneObject Target => SceneObject;
}
