namespace Lavafall.Engine.Animation;

/// A moving figure on the board: a hero, an enemy, a chest that opens. It stands on its own origin and faces right;
/// a negative x scale turns it round.
/// It is initialised when its object is created; until then its state is missing. It moves with the frame and takes
/// its pose in the late step, so that whatever the frame has started is seen at once.
public sealed class SkeletalAnimation : Renderer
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

    /// What plays on track 0, "" for nothing. Setting it starts that animation.
    public string AnimationName
    {
        get => AnimationState == null ? animation : AnimationState.Current(0)?.Name ?? "";
        set
        {
            animation = value;
            if (AnimationState == null) return;
            if (value == "") AnimationState.ClearTrack(0);
            else AnimationState.SetAnimation(0, value, loop);
        }
    }

    /// Whether an animation that is started by its name begins anew at its end.
    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            if (AnimationState?.Current(0) is { } entry) entry.Loop = value;
        }
    }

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

    /// Whether it is drawn; a hidden figure plays on.
    public bool IsVisible { get; set; } = true;

    public override Rect Bounds => GetSkeleton().Bounds().Transformed(Transform.ToWorld);

    /// The figure, initialised now if it hasn't been yet.
    public Skeleton GetSkeleton()
    {
        Initialize(overwrite: false);
        return Skeleton!;
    }

    /// Makes figure and state anew and starts the current animation from its beginning. What played before never
    /// completes.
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

    protected internal override void OnCreated() => Initialize(overwrite: false);
    protected internal override void Tick() => AnimationState?.Update(Time.Delta);
    protected internal override void LateTick() => Refresh();

    internal override void Paint(WorldPainter painter)
    {
        if (IsVisible && Skeleton != null) painter.DrawFigure(Skeleton, Transform.ToWorld, Look);
    }
}
