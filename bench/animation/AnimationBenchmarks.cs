/*
 * Measures the processor's side of animation in three steps: posing figures, moving particles, and
 * filling a sprite batch with both. Each method first brings its figures or emitters into a busy
 * state, then hands one frame of work to Benchmarks.Measure. The first two carry their state on
 * from run to run, so the runs are successive frames; the third draws the same poses and particles
 * again and again.
 */
using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Particles;

namespace Lavafall.Bench.Animation;

/// What a frame costs that is full of figures and effects, without drawing them.
public static class AnimationBenchmarks
{
    const float Frame = 1 / 60f;

    [Benchmark("animation/figures")]
    public static void Figures()
    {
        using var art = new ArtLibrary(Drawing.Samples.ArtFolder);
        var data = new SkeletonAsset(art.Sprite("rigs/king"), []).Load(new(Path.Combine(Drawing.Samples.ArtFolder, "clips")));
        // Twelve figures share one loaded skeleton but have their own pose and state.
        var figures = new (Skeleton Figure, AnimationState State)[12];
        for (var i = 0; i < figures.Length; i++)
        {
            figures[i] = (new(data), new(data));
            figures[i].State.SetAnimation(0, i % 2 == 0 ? "walk" : "idle", loop: true);
            // Sets the figures 0.1 s apart, the last one 1.1 s into its clip, so that they don't
            // all work on the same moment.
            figures[i].State.Update(i * 0.1f);
        }
        Benchmarks.Measure("animation/figures: 12 of 15 parts", 2000, () =>
        {
            foreach (var (figure, state) in figures)
            {
                state.Update(Frame);
                state.Apply(figure);
            }
        });
    }

    [Benchmark("animation/particles")]
    public static void Particles()
    {
        // The null sprite is enough here because the particles are moved but not drawn.
        var emitter = new ParticleEmitter(new()
        {
            sprites = [null!], rate = 2000, loop = true, max = 2000, speed = new(1, 5), gravity = 9, drag = 1,
            sway = new(0.1f, 1),
        }, 1);
        emitter.Start();
        // Two seconds of frames before measuring fill the air. The count in the printed name is
        // taken after them.
        for (var i = 0; i < 120; i++) emitter.Advance(Frame, Matrix3x2.Identity, 1, []);
        Benchmarks.Measure($"animation/particles: {emitter.Count} flying", 2000,
            () => emitter.Advance(Frame, Matrix3x2.Identity, 1, []));
    }

    /// Filling the batch and handing it to OpenGL, on our own thread.
    [Benchmark("animation/draw")]
    public static void Draw()
    {
        using var art = new ArtLibrary(Drawing.Samples.ArtFolder);
        using var display = Display.OpenOffscreen();
        using var batch = new SpriteBatch();
        var figure = new Skeleton(new SkeletonAsset(art.Sprite("rigs/king"), []).Load(new(Path.Combine(Drawing.Samples.ArtFolder, "clips"))));
        var sparks = new ParticleEmitter(new()
        {
            sprites = [art.Sprite("pieces/streak")], rate = 500, max = 500, length = 9, speed = new(1, 5), pointsAhead = true,
        }, 1);
        sparks.Start();
        // One second at a rate of 500, so that there is a crowd of particles to draw.
        for (var i = 0; i < 60; i++) sparks.Advance(Frame, Matrix3x2.Identity, 1, []);
        Benchmarks.Measure($"animation/draw: 12 figures, {sparks.Count} particles", 500, () =>
        {
            display.Begin(new(0, 0, 0));
            batch.Begin(display.Canvas);
            // One unit is 100 pixels and y is turned to point up. The figures stand 80 pixels
            // apart, from x = 0 to x = 880, with their origins at y = 900.
            for (var i = 0; i < 12; i++) batch.Draw(figure, new(100, 0, 0, -100, 80 * i, 900), Look.Plain);
            batch.Draw(sparks, new(100, 0, 0, -100, 540, 960), Color.White);
            batch.Flush();
            display.End();
        });
    }
}
