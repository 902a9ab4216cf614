namespace Lavafall;

/// A snake that crawls along a drawn path, with a body that grows behind its head, until the level is decided. What its
/// head does to whom it meets is the business of the head.
public sealed class Snake : GameComponent
{
    const float SharpTurn = 120;
    /// The head's picture looks down.
    const float HeadTurn = 90;

    [Designer] ScriptableEventNoParam eventWin, eventLose;
    [Designer] float speedMove = 1;
    [Designer] Transform head;
    /// From the tail to the head.
    [Designer] LineRenderer body;
    [Designer] float distanceCreateNextPosBody = 1;
    /// The head goes from point to point.
    [Designer] LineRenderer listTargetMove;

    Vector2[] listPosMove = [];
    Tween tween;
    float timeCurrent;
    int currentTargetMoveIndex;
    bool isMoving;

    /// The head comes to the end of the body, and looks where it will go.
    public void Setup()
    {
        head.Position = new(body.Points[^1], 0);
        TurnHead(listTargetMove.GetPoint(0));
    }

    public void StopMove()
    {
        tween.Stop();
        isMoving = false;
    }

    protected override void OnStarted()
    {
        if (body.PointCount < 2 || listTargetMove.PointCount == 0)
            throw new InvalidOperationException($"{Name} needs a body of two points or more, and a path.");
        listPosMove = listTargetMove.Points.ToArray();
        Listen(eventWin, eventLose, StopMove);
        Setup();
        isMoving = true;
        MoveLoopToEnd(listPosMove[0]);
    }

    protected override void OnDestroyed() => tween.Stop();

    protected override void Tick()
    {
        if (isMoving) timeCurrent += DangerTime.Delta * speedMove;
        CallUpdateBody();
        UpdateHeadMove();
    }

    public void MoveLoopToEnd(Vector2 currentTarget)
    {
        TurnHead(currentTarget);
        var seconds = Vector2.Distance(head.Position2D, currentTarget) / speedMove;
        tween = Tween.Position(head, new(currentTarget, 0), (seconds, Ease.Linear)).OnComplete(() =>
        {
            if (++currentTargetMoveIndex < listPosMove.Length) MoveLoopToEnd(listPosMove[currentTargetMoveIndex]);
            else isMoving = false;
        }).InDangerTime();
    }

    /// The scales move along with it.
    public void CallUpdateBody() => body.Material["_TimeMove"] = timeCurrent;

    public void UpdateHeadMove()
    {
        var (end, now) = (body.Points[^1], head.Position2D);
        if (Vector2.Distance(now, end) < distanceCreateNextPosBody) return;
        var target = listPosMove[Math.Min(currentTargetMoveIndex, listPosMove.Length - 1)];
        // More points at one place keep the curve from cutting the corner.
        var turn = float.RadiansToDegrees(Orvane.Math.AngleBetween(target - end, body.Points[^2] - end));
        var corner = turn < SharpTurn ? 3 : 0;
        var count = body.PointCount;
        body.PointCount = count + corner + 1;
        for (var i = 0; i < corner; i++) body.SetPoint(count + i, end);
        body.SetPoint(count + corner, now);
    }

    void TurnHead(Vector2 target)
    {
        var way = target - head.Position2D;
        head.Turn = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + HeadTurn;
    }
}
