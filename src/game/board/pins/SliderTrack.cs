namespace Lavafall;

/// The groove in which a slider runs. In a room it lies on the back wall, and hides nobody; where it runs along a wall, it is seen on
/// that.
public sealed class SliderTrack : GameComponent
{
    const int Samples = 24, FewestOnWall = 4;

    /// The same groove, before the walls.
    [Designer] SpriteRenderer onWall;

    protected override void OnStarted()
    {
        var track = Need<SpriteRenderer>();
        var (first, count, start) = (0, 0, 0);
        for (var i = 0; i <= Samples; i++)
        {
            if (i < Samples && IsInWall(HeightOf(i + 0.5f))) continue;
            if (i - start > count) (first, count) = (start, i - start);
            start = i + 1;
        }
        if (count < FewestOnWall) return;
        onWall.SceneObject.SetActive(true);
        onWall.Transform.LocalPosition = new(0, HeightOf(first + count / 2f), 0);
        onWall.Size = new(track.Size.X, track.Size.Y * count / Samples);

        float HeightOf(float sample) => track.Size.Y * (sample / Samples - 0.5f);
    }

    bool IsInWall(float height) =>
        Physics.OverlapPoint(Transform.TransformPoint(new Vector2(0, height)), Layers.Mask("Ground"), static one => !one.IsTrigger) != null;
}
