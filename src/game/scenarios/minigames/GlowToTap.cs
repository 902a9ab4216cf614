namespace Lavafall;

/// The glow behind a thing that waits for a finger. It goes out when that has come.
public sealed class GlowToTap : GameComponent, IMove
{
    const float Seconds = 0.6f;

    SpriteRenderer look;
    BoxCollider reach;
    Tween glowing;

    public event Action? Tapped;

    /// It counts from now on.
    public bool IsLeft { get; internal set; }

    /// A finger that slides onto it is enough.
    Grip IMove.Grip => Grip.Pull;

    protected override void OnCreated() => (look, reach) = (Need<SpriteRenderer>(), Need<BoxCollider>());
    protected override void OnDestroyed() => glowing.Stop();

    /// A finger reaches it wherever this picture is.
    internal void Begin(Renderer thing)
    {
        SceneObject.SetActive(true);
        reach.Size = thing.Bounds.Size / Transform.WorldScale;
        look.Color = look.Color with { A = 0 };
        glowing = Tween.Alpha(look, 1, new(Seconds) { Cycles = -1, CycleMode = CycleMode.Yoyo });
    }

    public bool Do(Vector2 finger)
    {
        if (!IsLeft) return false;
        IsLeft = false;
        glowing.Stop();
        glowing = Tween.Alpha(look, 0, Seconds).OnComplete(() => SceneObject.SetActive(false));
        Tapped?.Invoke();
        return true;
    }
}
