using Lavafall.Engine.Drawing;

namespace Lavafall.Engine.Particles;

/// Puts the particles of a layer on the picture.
static class ParticleDrawing
{
    /// How dark a tumbling thing gets when it turns its edge to us.
    const float EdgeShade = 0.25f;

    /// `toView` leads from where the particles live to view units. What would hide one of the places that are to be clear is left out.
    public static void Draw(this SpriteBatch batch, ParticleEmitter emitter, in Matrix3x2 toView, Color tint, params ReadOnlySpan<Vector2> clear)
    {
        if (emitter.Layer.rim > 0) batch.Draw(emitter, toView, tint * emitter.Layer.rimColor, emitter.Layer.rim, clear);
        batch.Draw(emitter, toView, tint, 0, clear);
    }

    /// With a rim they are drawn larger by it, and all in one colour.
    static void Draw(this SpriteBatch batch, ParticleEmitter emitter, in Matrix3x2 toView, Color tint, float rim, ReadOnlySpan<Vector2> clear)
    {
        var layer = emitter.Layer;
        var blend = layer.glow ? Blend.Additive : Blend.Normal;
        foreach (ref readonly var particle in emitter.Particles)
        {
            if (emitter.Hides(particle, clear)) continue;
            var sprite = layer.sprites[particle.Sprite];
            var progress = particle.Progress;
            var color = OverLife.At(layer.colorOverLife, progress) * tint;
            if (rim == 0) color *= particle.Tint;
            var share = OverLife.At(layer.sizeOverLife, progress);
            // The last of it would be nothing but outline.
            var length = Math.Min(particle.Size * share, particle.Room) + 2 * rim * Math.Min(1, 2 * share);
            var (width, angle) = (1f, particle.Angle * Angles.ToRadians);
            var height = 1f;
            if (layer.pointsAhead)
            {
                angle += MathF.Atan2(particle.Velocity.Y, particle.Velocity.X);
                width += layer.stretch * particle.Velocity.Length();
            }
            if (particle.Tumble != 0)
            {
                height = MathF.Cos((particle.Phase + particle.Age * particle.Tumble) * MathF.Tau);
                var light = 1 - EdgeShade * (1 - MathF.Abs(height));
                color *= new Color(light, light, light);
            }
            var bounds = sprite.Bounds;
            var scale = length / Math.Max(bounds.Width, bounds.Height);
            var (sin, cos) = MathF.SinCos(angle);
            var place = new Matrix3x2(cos * width * scale, sin * width * scale, -sin * height * scale,
                cos * height * scale, 0, 0);
            place.Translation = particle.Position - Vector2.TransformNormal(bounds.Center, place);
            batch.Draw(sprite, place * toView, new(color, blend));
        }
    }
}
