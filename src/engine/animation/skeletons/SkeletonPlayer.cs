namespace Lavafall.Engine.Animation;

/// A moving figure: `SkeletalAnimation` on the board, `SkeletalGraphic` in the interface. They only draw what their
/// player holds.
public interface IFigure
{
    SkeletonPlayer Player { get; }
}

/// A figure and what it plays. It is initialised when its component is created; until then its state is missing. It
/// moves with the frame and takes its pose in the late step, so that whatever the frame has started is seen at once.
public sealed class SkeletonPlayer
{
    [Designer] SkeletonAsset skeleton;
    [Designer] string animation = "";
    [Designer] bool loop = true;
    [Designer] string skin = "";
    [Designer] float timeScale = 1;

    /// It moves on while the game stands still.
    [Designer] bool ignoreTimeScale;

    public SkeletonAsset Asset
    {
        get => skeleton;
        set
        {
            if (skeleton == value) return;
            skeleton = value;
            if (State != null) Initialize(overwrite: true);
        }
    }

    /// What plays; missing until the figure is initialised.
    public AnimationState? State { get; private set; }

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
            if (State != null) State.TimeScale = value;
        }
    }

    /// Makes figure and state anew and starts the first animation. What played before never completes.
    public void Initialize(bool overwrite)
    {
        if (State != null && !overwrite) return;
        Skeleton = skeleton.Data.Create(skin, Skeleton?.Skin);
        State = new(skeleton.Data) { TimeScale = timeScale };
        if (animation != "") State.SetAnimation(0, animation, loop, mixTime: 0);
        Refresh();
    }

    /// Shows the pose of this moment now, instead of at the end of the frame.
    public void Refresh() => State?.Apply(Skeleton!);

    internal void Advance() => State?.Update(ignoreTimeScale ? Time.UnscaledDelta : Time.Delta);
}

/// What everybody asks of a figure, without naming its player.
public static class FigureMembers
{
    extension(IFigure figure)
    {
        public SkeletonAsset Asset { get => figure.Player.Asset; set => figure.Player.Asset = value; }
        public AnimationState? AnimationState => figure.Player.State;
        public Skeleton? Skeleton => figure.Player.Skeleton;
        public string InitialSkinName { get => figure.Player.InitialSkinName; set => figure.Player.InitialSkinName = value; }
        public float TimeScale { get => figure.Player.TimeScale; set => figure.Player.TimeScale = value; }

        /// The figure, initialised now if it hasn't been yet.
        public Skeleton GetSkeleton()
        {
            figure.Player.Initialize(overwrite: false);
            return figure.Player.Skeleton!;
        }

        public void Initialize(bool overwrite) => figure.Player.Initialize(overwrite);
        public void Refresh() => figure.Player.Refresh();

        /// Stops all tracks. The figure rests until something plays again.
        public void ClearState() => figure.Player.State?.ClearTracks();
    }
}
