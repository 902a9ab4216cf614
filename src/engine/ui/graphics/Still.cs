namespace Lavafall.Engine;

/// Shows the whole window as it was at the end of one frame, whatever lies behind by now.
public sealed class Still : Graphic
{
    /// With the picture of this frame.
    public static void Take() => Runtime.Current.Picture.WantsStill = true;

    protected internal override void OnDisabled() => Runtime.Current.Picture.Still.Dispose();

    internal override void Paint(in Brush brush) => brush.DrawStill();
}
