namespace Lavafall;

/// The jaws of a crocodile, held open by a beam that gives way while the time of a bar runs out.
public sealed class CrocodileHead : GameComponent
{
    [Designer] ObjectMoveCountdownBar objectMoveCountdownBar;
    [Designer] SpriteRenderer woodBlock;
    [Designer] float heightEnd = 2;

    float startheight;
    Tween tween;

    public void StartCount()
    {
        if (startheight == 0) startheight = woodBlock.Size.Y;
        tween.Stop();
        tween = Tween.Custom(startheight, heightEnd, (objectMoveCountdownBar.CountdownDuration, Ease.Linear),
            height => woodBlock.Size = woodBlock.Size with { Y = height }, this).InDangerTime();
    }

    protected override void OnCreated() => objectMoveCountdownBar.ActionStartCount += StartCount;

    protected override void OnDestroyed()
    {
        objectMoveCountdownBar.ActionStartCount -= StartCount;
        tween.Stop();
    }
}
