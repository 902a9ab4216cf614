using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Particles;

namespace Lavafall.Engine;

/// All that shines on the board: hot liquids, glowing particles, and pictures of flames and beams.
static class LightSources
{
    /// A glowing particle shines farther than it is large; small ones are only sparks. In view units.
    const float BesideParticle = 140, SmallestParticle = 80;

    /// Smaller drops are about to be gone, and their light fades with them.
    const float SmallestDrop = 0.1f;

    /// Fills the field with their light, as far as the walls let it get, and marks where it is seen.
    internal static void Light(LightField field, IReadOnlyList<Liquid> liquids, ReadOnlySpan<Renderer> renderers, in Matrix3x2 toView,
        SeenArea? seen = null)
    {
        field.Clear();
        foreach (var walls in WallEdges.All)
            if (walls.Outline is { } outline) field.AddWalls(outline, walls.Transform.ToWorld * toView);
        foreach (var liquid in liquids)
            if (liquid.Style.Glow.A > 0) Add(field, liquid, toView);
        foreach (var renderer in renderers)
            if (renderer is ParticleSystem fire) Add(field, fire, toView);
            else if (renderer is LineRenderer { Sprite.Lamp: { } beam } line) line.AddAlong(field, beam, toView);
            else if (LampOf(renderer) is { } lamp)
            {
                var toBoard = renderer.Transform.ToWorld * toView;
                field.Add(Vector2.Transform(lamp.At, toBoard), lamp.Color, lamp.Reach * Scale(toBoard) * Flicker(lamp.At));
            }
        field.Spread(seen);
    }

    static Lamp? LampOf(Renderer renderer) => renderer switch
    {
        SpriteRenderer { Alpha: > 0.5f } one => one.Sprite?.Lamp,
        SkeletalAnimation { IsVisible: true } one => one.Asset?.Picture.Lamp,
        _ => null,
    };

    static void Add(LightField field, Liquid liquid, in Matrix3x2 toView)
    {
        var glow = liquid.Style.Glow;
        var reach = LightField.Reach * glow.A * Flicker(default);
        foreach (ref readonly var drop in liquid.DropSpan)
            field.Add(Vector2.Transform(drop.Position, toView), glow, reach * Math.Min(drop.Radius / SmallestDrop, 1), gathers: true);
        if (!liquid.HasLakes) return;
        using var lakes = liquid.Lakes.Snapshot();
        field.Add(lakes, toView, glow, reach);
    }

    static void Add(LightField field, ParticleSystem fire, in Matrix3x2 toView)
    {
        foreach (var emitter in fire.Emitters)
        {
            if (!emitter.Layer.glow || emitter.Count == 0) continue;
            if (!emitter.Layer.Flies && fire.Hollow is { } hollow) field.AddWalls(hollow.Shell, toView);
            var place = emitter.Layer.attached ? fire.Transform.ToWorld * toView : toView;
            foreach (ref readonly var particle in emitter.Particles)
            {
                var size = particle.Size * Scale(toView);
                if (size < SmallestParticle) continue;
                var color = particle.Tint * OverLife.At(emitter.Layer.colorOverLife, particle.Progress) * fire.Color;
                field.Add(Vector2.Transform(particle.Position, place), color, (size + BesideParticle) * MathF.Sqrt(color.A),
                    isBehind: emitter.Layer.isBehind);
            }
        }
    }

    static float Scale(in Matrix3x2 toView) => MathF.Sqrt(MathF.Abs(toView.GetDeterminant()));

    /// Each flame in its own time.
    static float Flicker(Vector2 at)
    {
        var (time, phase) = (Time.Now, at.X * 3 + at.Y * 5);
        return 1 + 0.05f * MathF.Sin(time * 7.3f + phase) + 0.035f * MathF.Sin(time * 17.9f + phase * 2);
    }
}
