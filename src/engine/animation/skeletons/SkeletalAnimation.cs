namespace Lavafall.Engine.Animation;

/// A moving figure on the board: a hero, an enemy, a chest that opens. It stands on its own origin and faces right;
/// a negative x scale turns it round.
public sealed class SkeletalAnimation : Renderer, IFigure
{
    [Designer(Inline = true)] readonly SkeletonPlayer player = new();

    public SkeletonPlayer Player => player;

    /// What plays on track 0, "" for nothing. Setting it starts that animation.
    public string AnimationName
    {
        get => player.State == null ? player.StartingAnimation : player.State.Current(0)?.Name ?? "";
        set
        {
            player.StartingAnimation = value;
            if (value == "") player.State?.ClearTrack(0);
            else player.State?.SetAnimation(0, value, Loop);
        }
    }

    /// Whether an animation that is started by its name begins anew at its end.
    public bool Loop
    {
        get => player.StartingLoop;
        set
        {
            player.StartingLoop = value;
            if (player.State?.Current(0) is { } entry) entry.Loop = value;
        }
    }

    /// Whether it is drawn; a hidden figure plays on.
    public bool IsVisible { get; set; } = true;

    public override Rect Bounds => this.GetSkeleton().Bounds().Transformed(ToWorld);

    protected internal override void OnCreated() => player.Initialize(overwrite: false);
    protected internal override void Tick() => player.Advance();
    protected internal override void LateTick() => player.Refresh();

    internal override void Paint(WorldPainter painter)
    {
        if (IsVisible && player.Skeleton is { } figure) painter.DrawFigure(figure, SortingOrder, ToWorld, Look);
    }
}
