namespace Orvane.LevelSystem;

/// Turns a round maze: tells the way of a finger over it, piece by piece, and when the finger has left.
public class InputManagerLevelCircleMaze : GameComponent
{
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    /// In world units.
    [Designer] float newInputThreshold;

    bool isEnableInput = true, isRotating;
    Vector2? lastTouchPoint;

    /// From where to where the finger has moved on the board.
    public static event Action<Vector2, Vector2>? rotateCircleMazeEvent;
    public static event Action? stopRotateCircleMazeEvent;

    public void DisableInput() => isEnableInput = false;

    public void StopRotate()
    {
        stopRotateCircleMazeEvent?.Invoke();
        isRotating = false;
    }

    protected override void OnCreated() => Listen(winLevelEvent, loseLevelEvent, DisableInput);

    protected override void Tick()
    {
        if (isEnableInput && Pointer.IsHeld && !Pointer.IsOverInterface)
        {
            Follow(Camera.Main!.ScreenToWorld(Pointer.Position));
            return;
        }
        lastTouchPoint = null;
        if (isRotating) StopRotate();
    }

    void Follow(Vector2 place)
    {
        if (lastTouchPoint is { } last)
        {
            if (Vector2.Distance(last, place) <= newInputThreshold) return;
            if (!isRotating) userStartPlayEvent.Raise();
            isRotating = true;
            rotateCircleMazeEvent?.Invoke(last, place);
        }
        lastTouchPoint = place;
    }
}
