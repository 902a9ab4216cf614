/*
 * Times an interface list of 500 rows while it is pulled, pulled and painted, at rest, and with
 * one row growing. Pull serves the first two measurements: it moves a finger that is pressed
 * before them and released after them. The painted one sends the canvases through a sprite batch
 * into a picture recorder and throws the picture away.
 */
using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Bench;

/// A list of 500 widgets while a finger pulls it: what the interface costs our own thread in each frame.
/// Drawing goes to a recorder, since the graphics device has its own time.
public static class ScrollBenchmarks
{
    const int Rows = 500;

    [Benchmark("ui/scroll")]
    public static void Scroll()
    {
        var data = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        // The content folder is the parent of the folder with the art.
        using var game = new Runtime(new() { ContentFolder = Path.GetDirectoryName(Drawing.Samples.ArtFolder)!, DataFolder = data });
        var view = MakeList();
        game.Frame(Time.FixedDelta);

        var way = -1;
        game.InputQueue.Press(new(540, 960));
        Benchmarks.Measure($"ui/scroll: a frame with {Rows} rows pulled", 600, Pull);
        using var batch = new SpriteBatch();
        using var recorder = new SKPictureRecorder();
        using var display = Display.InMemory();
        using var figures = new FigurePainter(batch, display);
        var painter = new InterfacePainter(new(batch, figures, game.Art));
        Benchmarks.Measure("ui/scroll: the same, drawn", 600, () =>
        {
            Pull();
            var canvas = recorder.BeginRecording(new(0, 0, Screen.Width, Screen.Height));
            // The batch must be given this frame's canvas before the painter uses it, and
            // recording ends only after painting.
            batch.Begin(canvas);
            painter.Paint(game.Canvases, InterfaceView.OfScreen(canvas, new(0, 0, Screen.Width, Screen.Height)));
            recorder.EndRecording().Dispose();
        });
        game.InputQueue.Release(Pointer.Position);
        game.Frame(Time.FixedDelta);
        // Stops what speed the pull left behind, which would otherwise move the list during the
        // measurement at rest.
        view.Velocity = Vector2.Zero;

        Benchmarks.Measure($"ui/scroll: a frame with {Rows} rows at rest", 600, () => game.Frame(Time.FixedDelta));
        // Row 250, with about as many rows before it as after it.
        var row = (UIRect)view.Content.Children[Rows / 2];
        Benchmarks.Measure($"ui/scroll: one of {Rows} rows grows", 600, () =>
        {
            // The height grows by 1 each time, so no frame meets a size the row has had before.
            row.SizeDelta += new Vector2(0, 1);
            game.Frame(Time.FixedDelta);
        });

        void Pull()
        {
            // Turns the finger round every 60 frames, so it travels 60 * 12 = 720 units each way
            // instead of leaving for good.
            if (game.Clock.FrameCount % 60 == 0) way = -way;
            game.InputQueue.Move(Pointer.Position + new Vector2(0, way * 12));
            game.Frame(Time.FixedDelta);
        }
    }

    /// <summary>
    /// Builds the canvas, the list and its rows. The rows go straight under the view's content,
    /// where Scroll later picks one by its index among the children.
    /// </summary>
    static ScrollView MakeList()
    {
        var canvas = new SceneObject("canvas", null, isInterface: true);
        canvas.AddComponent<Canvas>();
        var list = Content.Make("screens/widgets/scroll_list", canvas.Transform);
        ((UIRect)list.Transform).SizeDelta = new(900, 1700);
        var view = list.GetComponentInChildren<ScrollView>()!;
        for (var i = 0; i < Rows; i++) Content.Make("screens/widgets/gallery_row", view.Content);
        return view;
    }
}
