namespace Orvane.LevelSystem;

/// Turns the rings of a round maze along with the finger, wherever on it that is. They are heavy: after a quick stroke they
/// take a moment to arrive.
public sealed class CircleMazeLevelController : GameComponent
{
    const float AngleOfNotch = 15;
    /// Nearer to the hub a finger has no hold, and further out it turns them as at the rim.
    const float NearestHold = 1.5f;
    /// Of what is left, in a second.
    const float Eagerness = 15;

    [Designer] RigidBody[] circleMazeParts;
    /// How fast they turn at most, in degrees a second.
    [Designer] float torqueStrength = 60;
    [Designer] float angularDrag = 3;
    [Designer] float radius = 3.9f;
    [Designer] Audio soundNotch;
    [Designer] ScriptableEventAudio sfxPlay;

    int notch;
    /// Degrees that the finger is ahead.
    float left;
    bool isHeld;

    public void StartRotate(Vector2 from, Vector2 to)
    {
        isHeld = true;
        var hold = from - circleMazeParts[0].Transform.Position2D;
        var way = to - from;
        var distance = hold.Length();
        if (distance == 0) return;
        left += (hold.X * way.Y - hold.Y * way.X) / distance / Math.Clamp(distance, NearestHold, radius) * Angles.ToDegrees;
    }

    public void StopRotate() => isHeld = false;

    protected override void Tick()
    {
        var last = notch;
        notch = Notch;
        if (notch != last) sfxPlay.Raise(soundNotch);
    }

    /// It rests in the middle of one, where a nudge turns it no further.
    int Notch => (int)MathF.Round(circleMazeParts[0].Transform.Turn / AngleOfNotch);

    protected override void OnStarted() => notch = Notch;

    protected override void OnCreated()
    {
        InputManagerLevelCircleMaze.rotateCircleMazeEvent += StartRotate;
        InputManagerLevelCircleMaze.stopRotateCircleMazeEvent += StopRotate;
    }

    protected override void FixedTick()
    {
        if (!isHeld && left == 0) return;
        var speed = Math.Clamp(left * Eagerness, -torqueStrength, torqueStrength);
        left -= speed * Time.Delta;
        if (!isHeld && MathF.Abs(left) < 1) left = 0;
        foreach (var ring in circleMazeParts)
        {
            ring.AngularVelocity = speed;
            ring.AngularDamping = left == 0 ? angularDrag : 0;
        }
    }

    protected override void OnDestroyed()
    {
        InputManagerLevelCircleMaze.rotateCircleMazeEvent -= StartRotate;
        InputManagerLevelCircleMaze.stopRotateCircleMazeEvent -= StopRotate;
    }
}
