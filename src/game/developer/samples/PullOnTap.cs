namespace Lavafall.SampleScenes;

/// A pin without a puzzle, for sample pages: a tap pulls it out by its knob.
public sealed class PullOnTap : GameComponent
{
    [Designer] float distance = 7;
    [Designer] float seconds = 0.7f;

    protected override void OnPointerPress(PointerEvent pointer)
    {
        Tween.StopAll(Transform);
        var way = Transform.Right * (Transform.LocalScale.X < 0 ? distance : -distance);
        Tween.Position(Transform, Transform.Position + way, new(seconds));
    }
}
