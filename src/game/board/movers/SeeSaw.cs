using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// Sinks on one side under enough rocks, and lifts the other. The level is won when that has come up.
public sealed class SeeSaw : EngineComponent
{
    [Designer] int minQuantityRock = 15;
    [Designer] Transform seeSawMoveUp;
    [Designer] SeeSawMoveDown seeSawMoveDown;
    [Designer] float distanceMoveWin = 5;
    [Designer] float speedMove = 0.1f;
    [Designer] ScriptableEventNoParam winEvent;

    float startHeight;
    bool isWin;

    protected override void WhenStarted() => startHeight = seeSawMoveUp.Position.Y;

    protected override void EachFrame()
    {
        if (isWin || seeSawMoveDown.QuantityRock < minQuantityRock) return;
        var step = new Vector3(0, speedMove * Time.Delta, 0);
        seeSawMoveDown.Transform.Position -= step;
        seeSawMoveUp.Position += step;
        if (seeSawMoveUp.Position.Y <= startHeight + distanceMoveWin) return;
        isWin = true;
        winEvent.Raise();
    }
}

/// The sinking side counts the rocks that fall on it, each once, also those that roll off again.
public sealed class SeeSawMoveDown : EngineComponent
{
    readonly HashSet<Ball> rocks = [];

    public int QuantityRock => rocks.Count;

    protected override void WhenTriggerEnter(Collider other)
    {
        if (other.SceneObject.GetComponentInParent<Ball>() is { Type: EBallType.Rock } rock) rocks.Add(rock);
    }
}
