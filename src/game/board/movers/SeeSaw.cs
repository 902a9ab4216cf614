namespace Lavafall;

/// Sinks on one side under enough rocks, and lifts the other: they stand on the two ends of a tube. The level is won when
/// the other side has come up.
public sealed class SeeSaw : GameComponent
{
    [Designer] int minQuantityRock = 15;
    [Designer] Transform seeSawMoveUp;
    [Designer] SeeSawMoveDown seeSawMoveDown;
    [Designer] float distanceMoveWin = 5;
    [Designer] float speedMove = 0.1f;
    /// It is laid from one side down to its own height, across, and up to the other.
    [Designer] LineRenderer[] tube = [];
    [Designer] ScriptableEventNoParam winEvent;

    float startHeight;
    bool isWin;

    protected override void OnStarted()
    {
        startHeight = seeSawMoveUp.Position.Y;
        LayTube();
    }

    protected override void Tick()
    {
        if (isWin || seeSawMoveDown.QuantityRock < minQuantityRock) return;
        var step = new Vector3(0, speedMove * Time.Delta, 0);
        seeSawMoveDown.Transform.Position -= step;
        seeSawMoveUp.Position += step;
        LayTube();
        if (seeSawMoveUp.Position.Y <= startHeight + distanceMoveWin) return;
        isWin = true;
        winEvent.Raise();
    }

    void LayTube()
    {
        var under = new Vector2(0, 0.25f);
        foreach (var layer in tube)
        {
            Vector2 down = layer.Transform.InverseTransformPoint(seeSawMoveDown.Transform.Position2D - under),
                up = layer.Transform.InverseTransformPoint(seeSawMoveUp.Position2D - under);
            layer.SetPoints([down, new(down.X, 0), new(up.X, 0), up]);
        }
    }
}

/// The sinking side counts the rocks that fall on it, each once, also those that roll off again.
public sealed class SeeSawMoveDown : GameComponent
{
    readonly HashSet<Ball> rocks = [];

    public int QuantityRock => rocks.Count;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.GetComponentInParent<Ball>() is { Type: EBallType.Rock } rock) rocks.Add(rock);
    }
}
