namespace Orvane.Spring;

/// Kicks a spring component, on demand or by itself from time to time.
public abstract class Nudger<T> : GameComponent where T : struct
{
    [Designer] BaseSpringComponent nudgeable;
    [Designer] protected T value;

    /// The shortest and the longest time between two kicks, in seconds.
    [Designer] Vector2 frequency = new(2, 10);
    [Designer] bool autoNudge;

    float _lastNudgeTime, _nextNudgeFrequency;

    protected override void OnCreated() => DrawNext();

    protected override void Tick()
    {
        if (autoNudge && Time.Now > _lastNudgeTime + _nextNudgeFrequency) Nudge();
    }

    /// A spring that takes no kicks of this kind stays as it is.
    public void Nudge()
    {
        (nudgeable as INudgeable<T>)?.Nudge(value);
        _lastNudgeTime = Time.Now;
        DrawNext();
    }

    void DrawNext() => _nextNudgeFrequency = Dice.Range(frequency.X, frequency.Y);
}

public class Vector2Nudger : Nudger<Vector2>
{
    public Vector2Nudger() => value = new(20);
}

public class Vector3Nudger : Nudger<Vector3>
{
    public Vector3Nudger() => value = new(20);
}
