namespace Orvane.LevelSystem;

/// Turns a round maze: a finger that moves sideways asks for turns, one that rests or leaves asks for a stop.
public class InputManagerLevelCircleMaze : GameComponent
{
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    /// In world units.
    [Designer] float newInputThreshold;

    bool isEnableInput = true, isTouched, isRotating;
    Vector2 lastTouchPoint;

    /// Where the gesture became one: above the maze or below it, a finger turns it the other way.
    float gestureHeight;

    /// With the height of the finger and the distance of the touches, which is always 1.
    public static event Action<CircleMazeRotateDirection, float, float>? rotateCircleMazeEvent;
    public static event Action? stopRotateCircleMazeEvent;

    public void DisableInput() => isEnableInput = false;
    public void PauseRotate() => stopRotateCircleMazeEvent?.Invoke();

    public void StopRotate()
    {
        PauseRotate();
        isRotating = false;
    }

    protected override void OnCreated()
    {
        Listen(winLevelEvent, DisableInput);
        Listen(loseLevelEvent, DisableInput);
    }

    protected override void Tick()
    {
        if (isEnableInput && Pointer.IsHeld && !Pointer.IsOverInterface)
            Follow(Camera.Main!.ScreenToWorld(Pointer.Position));
        else Release();
    }

    void Release()
    {
        isTouched = false;
        if (isRotating) StopRotate();
    }

    void BeginTurn(float height)
    {
        isRotating = true;
        gestureHeight = height;
        userStartPlayEvent.Raise();
    }

    void Follow(Vector2 place)
    {
        if (!isTouched)
        {
            isTouched = true;
            lastTouchPoint = place;
            return;
        }
        var way = place.X - lastTouchPoint.X;
        var hasMoved = MathF.Abs(way) > newInputThreshold;
        if (hasMoved)
        {
            if (!isRotating) BeginTurn(place.Y);
            rotateCircleMazeEvent?.Invoke(way > 0 ? CircleMazeRotateDirection.Right : CircleMazeRotateDirection.Left,
                gestureHeight, 1);
        }
        else if (isRotating) PauseRotate();
        if (isRotating) lastTouchPoint = place;
    }
}

public enum CircleMazeRotateDirection { Left, Right }
