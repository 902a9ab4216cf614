namespace Lavafall.Engine.Animation;

/// A moving figure in the interface: an icon that wakes up, a hero in the wardrobe. It stands on the pivot of its
/// rectangle and keeps its size; the scale of the object makes it larger.
/// Its moments are those of `SkeletalAnimation`.
public sealed class SkeletalGraphic : Graphic
{
    [Designer] SkeletonAsset skeleton;
    [Designer] string animation = "";
    [Designer] bool loop = true;
    [Designer] string skin = "";
    [Designer] float timeScale = 1;

    public SkeletonAsset Asset
    {
        get => skeleton;
        set
        {
            if (skeleton == value) return;
            skeleton = value;
            if (AnimationState != null) Initialize(overwrite: true);
        }
    }

    /// What plays; missing until the figure is initialised.
    public AnimationState? AnimationState { get; private set; }

    /// The figure; missing until it is initialised.
    public Skeleton? Skeleton { get; private set; }

    /// Plays on track 0 whenever the figure is initialised; "" for nothing.
    public string StartingAnimation { get => animation; set => animation = value; }
    public bool StartingLoop { get => loop; set => loop = value; }

    /// The skin that the figure wears when it is initialised; "" is how it was drawn.
    public string InitialSkinName { get => skin; set => skin = value; }

    /// For all tracks.
    public float TimeScale
    {
        get => timeScale;
        set
        {
            timeScale = value;
            if (AnimationState != null) AnimationState.TimeScale = value;
        }
    }

    /// The figure, initialised now if it hasn't been yet.
    public Skeleton GetSkeleton()
    {
        Initialize(overwrite: false);
        return Skeleton!;
    }

    /// Makes figure and state anew and starts the first animation. What played before never completes.
    public void Initialize(bool overwrite)
    {
        if (AnimationState != null && !overwrite) return;
        Skeleton = skeleton.Data.Create(skin, Skeleton?.Skin);
        AnimationState = new(skeleton.Data) { TimeScale = timeScale };
        if (animation != "") AnimationState.SetAnimation(0, animation, loop, mixTime: 0);
        Refresh();
    }

    /// Stops all tracks. The figure rests until something plays again.
    public void ClearState() => AnimationState?.ClearTracks();

    /// Shows the pose of this moment now, instead of at the end of the frame.
    public void Refresh() => AnimationState?.Apply(Skeleton!);

    internal override Rect PaintedArea
    {
        get
        {
            var area = GetSkeleton().Bounds();
            var unit = Screen.UnitsPerWorldUnit;
            return new(area.X * unit, area.Y * unit, area.Width * unit, area.Height * unit);
        }
    }

    internal override void Paint(InterfacePainter painter) => painter.DrawFigure(GetSkeleton(), Color);

    protected internal override void OnCreated() => Initialize(overwrite: false);
    protected internal override void Tick() => AnimationState?.Update(Time.Delta);
    protected internal override void LateTick() => Refresh();
}
