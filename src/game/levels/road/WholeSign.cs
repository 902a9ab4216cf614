namespace Orvane.LevelSystem;

/// A sign on a board: where the eye moves on, it goes before the edge of the view cuts through it, and comes when it is seen whole.
public sealed class WholeSign : GameComponent
{
    const float SecondsToFade = 0.15f;

    [Designer] SpriteRenderer plate;
    [Designer] Round round;

    float shown = 1;

    protected override void LateTick()
    {
        // At the end it fades by itself, from the full: one that was gone stays so.
        if (!round.IsOpen)
        {
            if (shown < 1) Show(MathF.Min(shown, plate.Alpha));
            return;
        }
        if (Camera.Main is not { } camera) return;
        var reach = MathF.Abs(Transform.Position.X - camera.Transform.Position.X) + plate.Bounds.Width / 2;
        var next = Math.Clamp01(shown + (reach > WholeView.Half ? -1 : 1) * Time.Delta / SecondsToFade);
        if (next != shown) Show(next);
    }

    void Show(float alpha)
    {
        shown = alpha;
        plate.Alpha = Need<TextRenderer>().Alpha = alpha;
    }
}
