namespace Orvane.SceneFlow;

/// Tells the outer wall of a board from those inside.
public static class EditorToolUtil
{
    /// Whether a wall is large enough to be the outer one of a board.
    public static bool isMainMapWall(Vector3 size) => size is { X: > 10, Y: > 10 };
}
