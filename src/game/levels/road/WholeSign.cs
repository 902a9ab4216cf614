namespace Orvane.LevelSystem;

/// A sign on a board: it goes as soon as the eye moves on, before a button or the edge of the view lies on it, and comes when the eye
/// rests and sees it whole.
public sealed class WholeSign : GameComponent
{
    const float SecondsToFade = 0.15f;

    /// The eye rests when it is so near to where it has lately been. A blast shakes it less.
    const float Restless = 0.2f, Lately = 0.15f;

    [Designer] SpriteRenderer plate;
    [Designer] Round round;

    float shown = 1;
    float? restingAt;

    protected override void LateTick()
    {
        // At the end it fades by itself, from the full: one that was gone stays so.
        if (!round.IsOpen)
        {
            if (shown < 1) Show(MathF.Min(shown, plate.Alpha));
            return;
        }
        if (Camera.Main is not { } camera) return;
        var eye = camera.Transform.Position.X;
        restingAt = float.Lerp(restingAt ?? eye, eye, MathF.Min(Time.Delta / Lately, 1));
        var isSeen = MathF.Abs(eye - restingAt.Value) < Restless && MathF.Abs(Transform.Position.X - eye) + plate.Bounds.Width / 2 <= WholeView.Half;
        var next = Math.Clamp01(shown + (isSeen ? 1 : -1) * Time.Delta / SecondsToFade);
        if (next != shown) Show(next);
    }

    void Show(float alpha)
    {
        shown = alpha;
        plate.Alpha = Need<TextRenderer>().Alpha = alpha;
    }
}
