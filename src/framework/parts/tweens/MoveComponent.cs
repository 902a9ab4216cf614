namespace Orvane;

/// Moves its object, when it is enabled or on demand, until it is disabled.
public class MoveComponent : GameComponent
{
    [Designer] bool manual;
    [Designer] float duration;

    /// The end is the target's world position, taken as a place in the own parent.
    [Designer] bool useTransform;
    [Designer] Transform? target;
    [Designer] Vector3 value;
    [Designer] bool loop;
    [Designer] CycleMode cycleMode;
    [Designer] Ease ease;

    Tween _tween;

    protected override void OnEnabled()
    {
        if (!manual) Move();
    }

    protected override void OnDisabled() => _tween.Stop();

    public void Move()
    {
        _tween.Stop();
        _tween = Tween.LocalPosition(Transform, useTransform ? target!.Position : value,
            new(duration) { Ease = ease, Cycles = loop ? -1 : 0, CycleMode = cycleMode });
    }
}
