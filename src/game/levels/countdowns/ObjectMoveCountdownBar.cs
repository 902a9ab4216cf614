namespace Orvane.LevelSystem;

/// Moves something to its end: in step with the time that the bar shows, or as fast as rocks push this object. What
/// happens there is for others to say.
public sealed class ObjectMoveCountdownBar : LevelCountdownBar
{
    const float SecondsToSettle = 0.1f;

    /// The thing arrives so long after the bar has run out.
    const float SecondsAfterTheBar = 3;
    const float Near = 0.01f;

    [Designer] Image filledImage;
    [Designer] bool isReverse;
    [Designer] ScriptableEventNoParam? hideTutorialEvent;
    [Designer] BoolVariable? isTutorialLevel;
    [Designer] ScriptableEventNoParam stopCountdownEvent;
    [Designer] Transform moveObject;
    [Designer] Transform endTransform;
    [Designer] float delayTime = 1;
    [Designer] bool isMoveWithCollision;
    [Designer] int requiredRocks = 15;
    /// The part of the way that is left which it takes in a step, under all rocks.
    [Designer] float moveLerpFactor = 0.0005f;

    readonly HashSet<SceneObject> activeRocks = [];
    Tween _tween, move;
    bool isMoving;

    /// Called when the time begins to run.
    public Action? ActionStartCount { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        Listen(hideTutorialEvent, StartCount);
        Listen(stopCountdownEvent, OnWinLevel);
    }

    protected override void OnStarted()
    {
        isMoving = true;
        _tween = Tween.Delay(SecondsToSettle, () =>
        {
            if (isTutorialLevel is not { Value: true }) After(delayTime, StartCount);
        }, this);
    }

    protected override void OnDisabled() => _tween.Stop();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        move.Stop();
    }

    public override void StartCount()
    {
        if (isMoveWithCollision || !isMoving) return;
        ActionStartCount?.Invoke();
        base.StartCount();
        move.Stop();
        move = Tween.LocalPosition(moveObject, endTransform.LocalPosition, CountdownDuration + SecondsAfterTheBar).InDangerTime();
    }

    public void OnWinLevel() => Stop();

    protected override void Stop()
    {
        base.Stop();
        isMoving = false;
        move.Stop();
    }

    protected override void Show(float passed) => filledImage.FillAmount = isReverse ? 1 - passed : passed;
    protected override void FinishCountdown() { }

    protected override void OnContactEnter(Contact contact) => activeRocks.Add(contact.SceneObject);
    protected override void OnContactExit(Contact contact) => activeRocks.Remove(contact.SceneObject);

    protected override void FixedTick()
    {
        if (!isMoveWithCollision || !isMoving) return;
        activeRocks.RemoveWhere(static rock => rock == null);
        var share = Push(activeRocks.Count, requiredRocks, moveLerpFactor);
        if (share == 0) return;
        var end = endTransform.Position;
        var next = Vector3.Lerp(moveObject.Position, end, share);
        moveObject.Position = Vector3.Distance(next, end) < Near ? end : next;
    }

    /// The part of the remaining way that so many rocks push it in a step; a few don't move it at all.
    internal static float Push(int rocks, int required, float factor) => Math.Clamp(
        rocks < required / 3 ? 0 : rocks < required / 2 ? factor / 5 : rocks < 0.75f * required ? factor / 3 : factor, 0, 1);
}
