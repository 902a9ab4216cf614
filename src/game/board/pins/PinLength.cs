using Lavafall.Engine;
using Lavafall.Engine.Particles;

namespace Lavafall;

/// Fits a pin into the gap that it closes, when the board wakes: one number instead of the sizes of all its parts.
/// The pin's place is the middle of the gap.
public sealed class PinLength : Component
{
    /// What lies outside: the knob and half of the wall.
    const float Head = 1.15f;

    /// From the middle of one wall to the middle of the other.
    [Designer] float length = 4;
    [Designer] BoxCollider shaft;
    [Designer] SpriteRenderer[] pictures;
    [Designer] SceneObject? knob;
    /// Flames and frost, along the shaft.
    [Designer] ParticleSystem? effect;

    protected override void WhenCreated()
    {
        shaft.Size = shaft.Size with { X = length };
        foreach (var picture in pictures)
        {
            picture.Size = picture.Size with { X = length + Head };
            picture.Transform.LocalPosition = new(-Head / 2, 0, 0);
        }
        if (effect != null) effect.ShapeSize = new(length - 0.4f, 0.1f);
        if (knob != null) knob.Transform.LocalPosition = new(-length / 2 - Head + 0.45f, 0, 0);
    }
}
