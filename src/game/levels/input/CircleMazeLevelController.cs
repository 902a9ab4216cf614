namespace Orvane.LevelSystem;

/// Turns the rings of a round maze as the finger asks, and lets them coast when it rests.
public sealed class CircleMazeLevelController : GameComponent
{
    const float AngleOfNotch = 15;

    [Designer] RigidBody[] circleMazeParts;
    [Designer] float torqueStrength = 60;
    [Designer] float angularDrag = 3;
    [Designer] Audio soundNotch;
    [Designer] ScriptableEventAudio sfxPlay;

    int notch;

    public void StartRotate(CircleMazeRotateDirection circleMazeRotateDirection, float mousePositionY, float distanceBetweenTouches)
    {
        var isAbove = circleMazeParts[0].Transform.Position.Y < mousePositionY;
        var isClockwise = isAbove == (circleMazeRotateDirection == CircleMazeRotateDirection.Right);
        foreach (var ring in circleMazeParts)
        {
            ring.AngularVelocity = torqueStrength * (isClockwise ? -distanceBetweenTouches : distanceBetweenTouches);
            ring.AngularDamping = 0;
        }
    }

    public void StopRotate()
    {
        foreach (var ring in circleMazeParts) ring.AngularDamping = angularDrag;
    }

    protected override void Tick()
    {
        var last = notch;
        notch = Notch;
        if (notch != last) sfxPlay.Raise(soundNotch);
    }

    int Notch => (int)MathF.Floor(circleMazeParts[0].Transform.Turn / AngleOfNotch);

    protected override void OnStarted() => notch = Notch;

    protected override void OnCreated()
    {
        InputManagerLevelCircleMaze.rotateCircleMazeEvent += StartRotate;
        InputManagerLevelCircleMaze.stopRotateCircleMazeEvent += StopRotate;
    }

    protected override void OnDestroyed()
    {
        InputManagerLevelCircleMaze.rotateCircleMazeEvent -= StartRotate;
        InputManagerLevelCircleMaze.stopRotateCircleMazeEvent -= StopRotate;
    }
}
