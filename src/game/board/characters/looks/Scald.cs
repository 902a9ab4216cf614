namespace Lavafall;

/// Lava has taken its hit off somebody with several, and he still stands in it: his head smokes until he is out. Lies in the figure.
public sealed class Scald : GameComponent
{
    const float TimeBetweenLooks = 0.2f, Waist = 0.8f, Reach = 0.9f;

    [Designer] ParticleSystem smoke;

    readonly List<Collider> lava = [];
    bool wasHit;
    float nextLook;

    internal bool IsFelt { get; private set; }

    /// Lava has reached him.
    internal void Feel() => wasHit = true;

    protected override void Tick()
    {
        if (!wasHit || Time.Now < nextLook) return;
        nextLook = Time.Now + TimeBetweenLooks;
        IsFelt = Physics.OverlapCircle(Transform.Parent!.Position2D + new Vector2(0, Waist), Reach, 1 << BoardLayers.Fire, lava) > 0;
        if (IsFelt == smoke.IsPlaying) return;
        if (IsFelt) smoke.Play();
        else smoke.Stop();
    }
}
