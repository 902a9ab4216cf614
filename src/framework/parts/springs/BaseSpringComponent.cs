using System.Collections;

namespace Orvane.Spring;

/// Moves one property of its object with a spring: to a target, or by a kick that brings it back to where it was.
/// The motion ends when it has arrived, when a new one begins, and when the object is switched off.
public abstract class BaseSpringComponent : GameComponent
{
    [Designer] protected float damping = 26;
    [Designer] protected float stiffness = 169;

    readonly SpringVector3 _spring = new();
    RoutineHandle? _handle;

    private protected abstract Vector3 Value { get; set; }

    /// A motion that ended with its object's activity has left its velocity behind; that no longer counts.
    bool IsMoving => _handle is { IsDone: false } && !IsZero(_spring.CurrentVelocity);

    protected override void OnCreated()
    {
        _spring.StartValue = _spring.EndValue = Value;
        CheckInspectorChanges();
    }

    public void CheckInspectorChanges() => (_spring.Damping, _spring.Stiffness) = (damping, stiffness);

    private protected void MoveTo(Vector3 target)
    {
        CheckInspectorChanges();
        if (IsMoving) _spring.UpdateEndValue(target);
        else Begin(target, Vector3.Zero);
        Run(target);
    }

    private protected void Kick(Vector3 velocity)
    {
        CheckInspectorChanges();
        if (IsMoving)
        {
            _spring.UpdateEndValue(_spring.EndValue, velocity + _spring.CurrentVelocity);
            return;
        }
        var rest = Value;
        Begin(rest, velocity);
        Value = _spring.Evaluate(Time.Delta);
        Run(rest);
    }

    void Begin(Vector3 end, Vector3 velocity)
    {
        _spring.Reset();
        (_spring.StartValue, _spring.EndValue, _spring.InitialVelocity) = (Value, end, velocity);
    }

    void Run(Vector3 target)
    {
        _handle?.Stop();
        _handle = StartRoutine(Follow(target));
    }

    IEnumerator Follow(Vector3 target)
    {
        while (!IsZero(Value - target))
        {
            Value = _spring.Evaluate(Time.Delta);
            yield return Wait.EndOfFrame;
        }
        _spring.Reset();
    }

    static bool IsZero(Vector3 way) => Math.Approximately(way.LengthSquared(), 0);
}

public interface ISpringTo<in T>
{
    void SpringTo(T target);
}

public interface INudgeable<in T>
{
    void Nudge(T value);
}
