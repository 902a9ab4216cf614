/*
 * Draws clips, outfits and effects as pictures for the eye; the Benchmark mark serves to start
 * them by name, and nothing is timed. Every sample starts a Runtime first and then asks Content
 * for its assets. Figures, Skins and Effects give Sheet a callback that draws one cell, and Sheet
 * lays out the grid, calls it for each row and step, and saves the result. Callbacks build their
 * figures and emitters anew, so no cell depends on the one before. Scene instead places components
 * in the running game and takes screenshots of it.
 */
using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Particles;

namespace Lavafall.Bench.Animation;

/// Contact sheets to look at: each row one clip or one effect, from its start to its end. They go into shots/.
public static class AnimationSamples
{
    /// <summary>
    /// The columns of a sheet. The lists worn and times are indexed by the step, so they need an
    /// entry for each column, and Figures divides by Steps - 1.
    /// </summary>
    const int Steps = 8;

    [Benchmark("animation/samples/figures")]
    public static void Figures()
    {
        using var game = Start();
        foreach (var (name, rows) in (ReadOnlySpan<(string, string[])>)
        [
            ("king", ["idle", "walk", "attack-sword", "win", "die-attack"]),
            ("ogre", ["walk", "attack-bat", "die-fire"]),
            ("pet_dog", ["run", "happy"]), ("frog", ["hop", "swallow"]), ("dragon", ["breathe", "die"]),
            ("bat", ["fly", "attack"]), ("chest", ["open", "close"]),
        ])
        {
            var data = Content.Asset<SkeletonAsset>(name + "_rig").Data;
            // A cell of 4.4 units is 198 pixels wide, so the king's five clips make a sheet of
            // 1584 x 990.
            Sheet("figures-" + name, rows.Length, 4.4f, (batch, row, step, toView) =>
            {
                var (figure, state) = (new Skeleton(data), new AnimationState(data));
                state.SetAnimation(0, rows[row], loop: false);
                // Spreads the columns from the first to the last moment of the clip: at 1.4 s,
                // step 3 shows 0.6 s and step 7 the end. The clip isn't looped, so that the last
                // column can show its end and not a new round.
                state.Update(data.Duration(rows[row]) * step / (Steps - 1));
                state.Apply(figure);
                // The shift comes before toView and so is in units: the figure's origin lies 81
                // pixels below the middle of the cell, which leaves room for the body above it.
                batch.Draw(figure, Matrix3x2.CreateTranslation(0, -1.8f) * toView, Look.Plain);
            });
        }
    }

    /// Outfits and weapons on one hero, and the same hero turned round.
    [Benchmark("animation/samples/skins")]
    public static void Skins()
    {
        using var game = Start();
        var data = Content.Asset<SkeletonAsset>("king_rig").Data;
        // One outfit for each column, as names of skins that are put together. The empty one shows
        // the figure without additions.
        string[][] worn = [[], ["winter"], ["super"], ["armour_chest", "armour_helmet", "armour_shield"], ["hammer"],
            ["umbrella_open"], ["shield", "bat"], ["winter", "torch"]];
        Sheet("skins-king", 2, 4.4f, (batch, row, step, toView) =>
        {
            var outfit = new Skin("outfit");
            foreach (var name in worn[step]) outfit.AddSkin(data.GetSkin(name));
            var figure = new Skeleton(data) { Skin = outfit };
            // The order matters: first the skin, then the slots' setup pose, then the clip on top
            // of it.
            figure.SetSlotsToSetupPose();
            var state = new AnimationState(data);
            state.SetAnimation(0, "idle", loop: true);
            // Applied without an Update before it, so all cells show the beginning of the clip and
            // differ in nothing but clothes and direction.
            state.Apply(figure);
            // Mirrors before moving, so the figure turns about its own axis and stays in the
            // middle of its cell. Row 0 is as drawn, row 1 turned round.
            batch.Draw(figure, Matrix3x2.CreateScale(row == 0 ? 1 : -1, 1) * Matrix3x2.CreateTranslation(0, -1.8f) * toView,
                Look.Plain);
        });
    }

    [Benchmark("animation/samples/effects")]
    public static void Effects()
    {
        using var game = Start();
        // Seconds after the start, one for each column. They lie closer together at the beginning,
        // where short effects happen.
        float[] times = [0.04f, 0.1f, 0.18f, 0.3f, 0.45f, 0.7f, 1, 1.6f];
        string[][] pages = [["splash", "splash_lava", "steam", "sparks", "explosion", "hit"],
            ["fire", "frost", "smoke", "coin_glitter", "confetti", "dust", "poof"]];
        for (var page = 0; page < pages.Length; page++)
        {
            var rows = pages[page];
            Sheet($"effects-{page + 1}", rows.Length, 5, (batch, row, step, toView) =>
            {
                var layers = Content.Asset<ParticleEffect>(rows[row] + "_fx").Layers;
                // The layers are drawn in the order of the list, each played from its start up to
                // the time of the column.
                for (var i = 0; i < layers.Count; i++)
                {
                    var emitter = new ParticleEmitter(layers[i], i + 1);
                    emitter.Start();
                    // Whole frames are played until the time is reached, so it is rounded up: 0.04
                    // s takes three frames, which is 0.05 s.
                    for (var time = 0f; time < times[step]; time += 1 / 60f)
                        emitter.Advance(1 / 60f, Matrix3x2.Identity, 1, []);
                    batch.Draw(emitter, toView, Color.White);
                }
            });
        }
    }

    /// Everything together in a running game: order, mirrored and tinted figures, effects, coins on their way.
    [Benchmark("animation/samples/scene")]
    public static void Scene()
    {
        using var game = Start();
        Place<SkeletalAnimation>(-3, -4, king => (king.Asset, king.AnimationName) = (Figure("king"), "attack-sword"));
        Place<SkeletalAnimation>(1, -4, ogre =>
        {
            (ogre.Asset, ogre.AnimationName, ogre.SortingOrder) = (Figure("ogre"), "scare", -1);
            ogre.Transform.LocalScale = new(-1, 1, 1);
        });
        Place<SkeletalAnimation>(3.6f, -4, chest => (chest.Asset, chest.AnimationName, chest.Loop) = (Figure("chest"), "open", false));
        Place<SkeletalAnimation>(-3.4f, 3, frozen =>
        {
            (frozen.Asset, frozen.AnimationName, frozen.Color) = (Figure("skeleton"), "freeze", new(0.6f, 0.85f, 1, 0.8f));
        });
        // Placed before the effects because each of them gets it as an influence while it is set
        // up.
        var counter = Place<ForceField>(3, 8, _ => { });
        foreach (var (name, x, y) in (ReadOnlySpan<(string, float, float)>)[("coin_glitter", 3.6f, -3), ("fire", 0, 1.5f),
            ("hit", -1, -2.4f), ("explosion", 3, 3.5f), ("frost", -3.4f, 3.5f), ("coin_fly", 0, 5)])
            Place<ParticleSystem>(x, y, effect =>
            {
                effect.Effect = Content.Asset<ParticleEffect>(name + "_fx");
                effect.SortingOrder = 10;
                effect.ExternalForces.Enabled = true;
                effect.ExternalForces.AddInfluence(counter);
            });
        for (var frame = 1; frame <= 60; frame++)
        {
            // Frames 12, 24, 36, 48 and 60 give the pictures 1 to 5. The path has to be set before
            // the frame that is to be saved.
            if (frame % 12 == 0) game.Picture.ScreenshotFile = Drawing.Samples.PathOf($"animation-scene-{frame / 12}");
            game.Frame(1 / 60f);
        }

        static SkeletonAsset Figure(string name) => Content.Asset<SkeletonAsset>(name + "_rig");
    }

    /// <summary>
    /// Adds and fills in the component while its object is inactive, so that its asset, animation
    /// and forces are in place when the object is switched on.
    /// </summary>
    static T Place<T>(float x, float y, Action<T> setUp) where T : Component, new()
    {
        var node = new SceneObject(typeof(T).Name);
        node.SetActive(false);
        node.Transform.Position = new(x, y, 0);
        var part = node.AddComponent<T>();
        setUp(part);
        node.SetActive(true);
        return part;
    }

    /// <summary>
    /// The content folder is the one that holds the art folder. The caller disposes of the game.
    /// </summary>
    static Runtime Start() => new(new()
    {
        ContentFolder = Path.GetDirectoryName(Drawing.Samples.ArtFolder)!,
        DataFolder = Path.GetTempPath(),
    });

    /// <summary>
    /// Calls draw between the batch's Begin and Flush, with a matrix whose origin is the middle of
    /// the cell and whose y points up. The callback must not flush or end anything itself.
    /// </summary>
    static void Sheet(string name, int rows, float cell, Action<SpriteBatch, int, int, Matrix3x2> draw)
    {
        const float Scale = 45;
        var size = (int)(cell * Scale);
        using var display = Display.InMemory(size * Steps, size * rows);
        using var batch = new SpriteBatch();
        display.Begin(new(0x3B, 0x2E, 0x62));
        display.Canvas.ResetMatrix();
        batch.Begin(display.Canvas);
        // With cells of 198 pixels, row 0 and step 0 have their origin at (99, 99), and step 7 has
        // it at x = 1485.
        for (var row = 0; row < rows; row++)
            for (var step = 0; step < Steps; step++)
                draw(batch, row, step, new(Scale, 0, 0, -Scale, size * (step + 0.5f), size * (row + 0.5f)));
        // What is in the batch must reach the canvas before the picture is saved, and it is saved
        // before the display's frame ends.
        batch.Flush();
        Drawing.Samples.Save(display, name);
        display.End();
    }
}
