using Lavafall.Engine;
using Lavafall.Engine.Particles;

namespace Lavafall;

/// Fits a pin into the gap that it closes, when the board wakes: one number instead of the sizes of all its parts.
/// The pin's place is the middle of the gap.
public sealed class PinLength : Component
{
    /// What lies outside: the knob and half of the wall. In a room as wide as the window, the knob lies on the wall.
    const float Head = 1.15f, ShortestHead = 0.4f;
    const float MiddleOfKnob = 0.45f;
    const float EdgeOfWindow = Screen.Width / Screen.UnitsPerWorldUnit / 2;

    /// From the middle of one wall to the middle of the other.
    [Designer] float length = 4;
    [Designer] BoxCollider shaft;
    [Designer] SpriteRenderer[] pictures;
    [Designer] SceneObject? knob;
    /// Flames and frost, along the shaft.
    [Designer] ParticleSystem? effect;

    protected override void WhenCreated()
    {
        var head = Math.Clamp(RoomForHead(), ShortestHead, Head);
        shaft.Size = shaft.Size with { X = length };
        foreach (var picture in pictures)
        {
            picture.Size = picture.Size with { X = length + head };
            picture.Transform.LocalPosition = new(-head / 2, 0, 0);
        }
        if (effect != null) effect.ShapeSize = new(length - 0.4f, 0.1f);
        if (knob != null) knob.Transform.LocalPosition = new(-length / 2 - head + MiddleOfKnob, 0, 0);
    }

    /// Up to the edge of the window, when the pin's board fills it.
    float RoomForHead()
    {
        var outwards = -MathF.Sign(Transform.LocalScale.X) * MathF.Cos(Transform.LocalEulerAngles.Z * Angles.ToRadians);
        var wall = Transform.LocalPosition.X + outwards * length / 2;
        var isOutside = MathF.Abs(wall) > EdgeOfWindow;                    // on a long road
        return isOutside || wall * outwards <= 0 ? Head : (EdgeOfWindow - MathF.Abs(wall)) / MathF.Abs(outwards);
    }
}
