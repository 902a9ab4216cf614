using System.Linq;
using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Lavafall.Engine.Particles;

namespace Lavafall.Bench.Levels;

/// Finds things that are drawn at one look and not at the next, or the other way round, though nothing covers them or takes their place.
sealed class Vanishing(Action<SlipKind, Renderer, float, Rect> report)
{
    /// In square units, and how much of a thing may be seen through.
    const float Smallest = 0.8f, Solid = 0.6f, Faint = 0.05f;

    /// Light may come at once, and so may what a figure had in his hand.
    static readonly string[] sudden = ["glow", "halo", "keepsake"];

    Dictionary<Renderer, Rect> before = [], now = [];
    HashSet<Renderer> drawnBefore = [], drawnNow = [];

    internal void Look(ReadOnlySpan<Renderer> drawn)
    {
        (before, now, drawnBefore, drawnNow) = (now, before, drawnNow, drawnBefore);
        now.Clear();
        drawnNow.Clear();
        foreach (var one in drawn)
        {
            if (one.Alpha < Faint || one is SkeletalAnimation { IsVisible: false } or SpriteRenderer { Sprite: null }) continue;
            drawnNow.Add(one);
            if (IsThing(one) && one.Bounds is var area && area.Width * area.Height > Smallest) now[one] = area;
        }
        if (before.Count == 0) return;
        var gone = before.Where(one => !drawnNow.Contains(one.Key)).ToList();
        var come = now.Where(one => !drawnBefore.Contains(one.Key)).ToList();
        Report(SlipKind.Gone, gone, come, drawn);
        Report(SlipKind.Popped, come, gone, drawn);
    }

    /// Nothing has been seen yet.
    internal void Forget() => now.Clear();

    void Report(SlipKind kind, List<KeyValuePair<Renderer, Rect>> ones, List<KeyValuePair<Renderer, Rect>> others, ReadOnlySpan<Renderer> drawn)
    {
        foreach (var (one, area) in ones)
            if (!others.Exists(other => other.Value.Overlaps(area)) && !IsCovered(area.Center, drawn)) report(kind, one, area.Width * area.Height, area);
    }

    static bool IsThing(Renderer one) => one.SortingOrder is >= 0 and < SlipWatch.Above && one.Alpha > Solid && Array.IndexOf(sudden, one.Name) < 0
        && one is SkeletalAnimation or SpriteRenderer { IsFlat: false } or LineRenderer;

    static bool IsCovered(Vector2 place, ReadOnlySpan<Renderer> drawn)
    {
        foreach (var one in drawn)
            if (one is ParticleSystem { IsAlive: true } effect)
                foreach (var emitter in effect.Emitters)
                    foreach (ref readonly var particle in emitter.Particles)
                        if (Vector2.Distance(emitter.Layer.attached ? effect.Transform.TransformPoint(particle.Position) : particle.Position, place) < particle.Size / 2) return true;
        return false;
    }
}
