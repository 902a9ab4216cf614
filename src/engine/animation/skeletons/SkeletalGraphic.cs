namespace Lavafall.Engine.Animation;

/// A moving figure in the interface: an icon that wakes up, a hero in the wardrobe. It stands on the pivot of its
/// rectangle and keeps its size; the scale of the object makes it larger.
public sealed class SkeletalGraphic : Graphic, IFigure
{
    [Designer(Inline = true)] readonly SkeletonPlayer player = new();

    public SkeletonPlayer Player => player;

    internal override Rect PaintedArea
    {
        get
        {
            var area = this.GetSkeleton().Bounds();
            var unit = Screen.UnitsPerWorldUnit;
            return new(area.X * unit, area.Y * unit, area.Width * unit, area.Height * unit);
        }
    }

    internal override void Paint(in Brush brush) => brush.DrawFigure(this.GetSkeleton(), Color);

    protected internal override void OnCreated() => player.Initialize(overwrite: false);
    protected internal override void Tick() => player.Advance();
    protected internal override void LateTick() => player.Refresh();
}
