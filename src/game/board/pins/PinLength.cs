namespace Lavafall;

/// Fits a pin into the gap that it closes, when the board wakes: one number instead of the sizes of all its parts.
/// The pin's place is the middle of the gap.
public sealed class PinLength : GameComponent
{
    /// What lies outside: the knob and half of the wall. Where the window is too small for it, the knob lies on the wall.
    const float Head = 1.15f, ShortestHead = 0.4f;
    const float MiddleOfKnob = 0.45f, Upright = 0.9f;
    const float AirBeside = 0.16f, SideOfWindow = Screen.Width / Screen.UnitsPerWorldUnit / 2 - AirBeside;
    const float Banner = 7.1f;

    /// From the middle of one wall to the middle of the other.
    [Designer] float length = 4;
    [Designer] BoxCollider shaft;
    [Designer] SpriteRenderer[] pictures;
    [Designer] SceneObject? knob;
    /// Flames and frost, along the shaft.
    [Designer] ParticleSystem[] effects = [];

    internal SceneObject? Knob => knob;

    protected override void OnCreated()
    {
        var head = Math.Clamp(RoomForHead(), ShortestHead, Head);
        shaft.Size = shaft.Size with { X = length };
        foreach (var picture in pictures)
        {
            picture.Size = picture.Size with { X = length + head };
            picture.Transform.LocalPosition = new(-head / 2, 0, 0);
        }
        foreach (var effect in effects) Spread(effect, new(length - 0.4f, 0.1f));
        if (knob != null) knob.Transform.LocalPosition = new(-length / 2 - head + MiddleOfKnob, 0, 0);
    }

    /// Flames rise, also from a pin that stands upright: they would lean over to whoever is beside it.
    void Spread(ParticleSystem effect, Vector2 alongShaft)
    {
        var isUpright = MathF.Abs(MathF.Sin(Transform.LocalEulerAngles.Z * Angles.ToRadians)) > Upright;
        if (isUpright) effect.Transform.EulerAngles = default;
        effect.ShapeSize = isUpright ? new(alongShaft.Y, alongShaft.X) : alongShaft;
    }

    /// Up to the side of the window or the banner above, when the pin's board reaches so far.
    float RoomForHead()
    {
        var (sin, cos) = MathF.SinCos(Transform.LocalEulerAngles.Z * Angles.ToRadians);
        var outwards = new Vector2(cos, sin) * -MathF.Sign(Transform.LocalScale.X);
        var wall = Transform.LocalPosition.XY() + outwards * length / 2;
        return MathF.Min(Room(wall.X * MathF.Sign(outwards.X), MathF.Abs(outwards.X), SideOfWindow), Room(wall.Y, outwards.Y, Banner));

        // On a long road, a wall may lie outside.
        static float Room(float wall, float outwards, float edge) =>
            outwards > 0 && wall > 0 && wall < edge ? (edge - MiddleOfKnob - wall) / outwards + MiddleOfKnob : Head;
    }
}
