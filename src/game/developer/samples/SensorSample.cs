/*
 * Raises the pulse event at a steady beat, and answers each object that the found event reports
 * with a short jump and a change of colour. Circle and rays are drawn anew each frame from the
 * places set in the designer.
 */
namespace Lavafall.SampleScenes;

/// Lets everything that a sensor finds jump, and shows where the sensors look.
public class SensorSample : GameComponent
{
    const float Pause = 0.7f;

    [Designer] ScriptableEventSceneObject foundEvent;
    [Designer] ScriptableEventNoParam pulseEvent;
    [Designer] Transform center;
    [Designer] float radius;
    [Designer] Transform[] rays;
    [Designer] float length;

    protected override void OnEnabled() => Listen(foundEvent, Jump);
    protected override void OnStarted() => App.Delay(this, Pause, pulseEvent.Raise, isLooped: true);

    static void Jump(SceneObject found)
    {
        // Full green marks a picture at rest. A jump lowers it to 0.4 until the tween completes,
        // so a second find meanwhile is ignored.
        if (found.GetComponent<SpriteRenderer>() is not { Color.G: 1 } picture) return;       // it still jumps
        picture.SetGreen(0.4f);
        Tween.PunchScale(found.Transform, new(0.5f, 0.5f, 0), 0.5f).OnComplete(() => picture.SetGreen(1));
    }

    protected override void LateTick()
    {
        DebugEditor.DrawCircle(center.Position, radius, 40, Color.Green);
        foreach (var ray in rays)
            DebugLines.Draw(ray.Position2D, ray.Position2D + new Vector2(length, 0), Color.Green);
    }
}
