namespace Orvane.LevelSystem;

/// A picture that passes by without end, so that somebody who runs on the spot gets on: three tiles side by side, and the
/// one that has left on the left comes back on the right.
public abstract class EndlessStrip : GameComponent
{
    const float StepSeconds = 0.02f;

    [Designer] Transform item;
    [Designer] Transform container;
    /// Tells how wide a tile is.
    [Designer] SpriteRenderer spriteRenderer;
    [Designer] protected ScriptableEventNoParam winLevelEvent;
    /// Units in each fiftieth of a second.
    [Designer] float speedMultiplier;
    /// The tiles overlap by this part of their width.
    [Designer] float infinityParallaxErrorCompensationRatio = 0.02f;

    readonly List<Transform> items = [];
    RoutineHandle? parallax;
    float width;
    bool isPaused;

    protected override void OnCreated()
    {
        width = spriteRenderer.Bounds.Width * (1 - infinityParallaxErrorCompensationRatio);
        items.Add(item);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var copy = item.SceneObject.Copy(container).Transform;
            copy.Position = item.Position + new Vector3(side * width, 0, 0);
            items.Add(copy);
        }
    }

    public void StartRun()
    {
        parallax?.Stop();
        parallax = StartRoutine(Parallax());
    }

    public void PauseParallax(bool isPause) => isPaused = isPause;
    public void StopParallax() => parallax?.Stop();

    IEnumerator Parallax()
    {
        var left = item.Position.X - 1.5f * width;
        while (true)
        {
            yield return null;
            if (isPaused) continue;
            var step = speedMultiplier * Time.Delta / StepSeconds;
            foreach (var tile in items)
            {
                var x = tile.Position.X - step;
                tile.Position = tile.Position with { X = x < left ? x + 3 * width : x };
            }
        }
    }
}

/// Passes by once the level is won.
public sealed class InfinityObjectManager : EndlessStrip
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Listen(winLevelEvent, StartRun);
    }
}
