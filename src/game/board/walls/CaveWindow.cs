using Orvane.ExLib.Maths;

namespace Lavafall;

/// A window in the back wall of a room. When the board starts, it looks for the emptiest place, so that it lies behind
/// no pin, beam or treasure; a full room has none.
public sealed class CaveWindow : GameComponent
{
    const float Step = 0.5f;
    /// Half its width, and a hand beside it.
    const float ToBeam = 0.95f;

    /// The free space around its middle: as much as there is, but not less than the last.
    static readonly float[] clearances = [2.2f, 1.8f, 1.4f, 1.1f];

    [Designer] ShapeRenderer room;

    protected override void OnStarted()
    {
        foreach (var clearance in clearances)
            if (Find(clearance) is { } place)
            {
                Transform.Position = place.ToVector3(Transform.Position.Z);
                return;
            }
        SceneObject.SetActive(false);
    }

    /// From the top down.
    Vector2? Find(float clearance)
    {
        var near = new List<Collider>();
        var sliders = Runtime.Current.Scenes.FindAll<PinMove>();
        var lasers = Runtime.Current.Scenes.FindAll<Laser>();
        var outline = room.Points.ToArray();
        var (min, max) = (room.Bounds.Min, room.Bounds.Max);
        for (var y = max.Y; y > min.Y; y -= Step)
            for (var x = min.X; x < max.X; x += Step)
                if (IsInRoom(new(x, y), outline)
                    && !sliders.Exists(slider => slider.Track.Overlaps(Rect.Around(new(x, y), new(clearance * 1.6f))))
                    && !lasers.Exists(laser => laser.IsAimedAt(new(x, y), ToBeam))
                    && Physics.OverlapCircle(new(x, y), clearance, LayerMask.Everything, near) == 0)
                    return new(x, y);
        return null;
    }

    bool IsInRoom(Vector2 place, Vector2[] outline) =>
        Math2D.PointInPolygon(room.Transform.InverseTransformPoint(place), outline);
}
