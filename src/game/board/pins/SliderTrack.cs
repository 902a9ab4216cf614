using Lavafall.Engine.Drawing;

namespace Lavafall;

/// The groove in which a slider runs. On a wall it is seen; in a room it lies on the back wall, and hides nobody.
public sealed class SliderTrack : GameComponent
{
    const int Samples = 5, BeforeWalls = 50;

    protected override void OnStarted()
    {
        var track = Need<SpriteRenderer>();
        var inWall = 0;
        for (var i = 1; i <= Samples; i++)
        {
            var place = Transform.TransformPoint(new Vector2(0, track.Size.Y * (i / (Samples + 1f) - 0.5f)));
            if (Physics.OverlapPoint(place, Layers.Mask("Ground"), static one => !one.IsTrigger) != null) inWall++;
        }
        if (inWall > 1) track.SortingOrder = BeforeWalls;
    }
}
