using Lavafall.Engine;

namespace Lavafall.Bench;

/// A list of 500 widgets while a finger pulls it: what the interface costs in each frame.
public static class ScrollBenchmarks
{
    const int Rows = 500;

    [Benchmark("ui/scroll")]
    public static void Scroll()
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        using var game = new Runtime(new() { ContentFolder = folder, DataFolder = folder });
        var view = MakeList();
        game.Frame(Time.FixedDelta);

        var way = -1;
        game.InputQueue.Press(new(540, 960));
        Benchmarks.Measure($"ui/scroll: a frame with {Rows} rows pulled", 600, () =>
        {
            if (game.Clock.FrameCount % 60 == 0) way = -way;
            game.InputQueue.Move(Pointer.Position + new Vector2(0, way * 12));
            game.Frame(Time.FixedDelta);
        });
        game.InputQueue.Release(Pointer.Position);
        game.Frame(Time.FixedDelta);
        view.Velocity = Vector2.Zero;

        Benchmarks.Measure($"ui/scroll: a frame with {Rows} rows at rest", 600, () => game.Frame(Time.FixedDelta));
        var row = (UIRect)view.Content.Children[Rows / 2];
        Benchmarks.Measure($"ui/scroll: a frame in which one of {Rows} rows grows", 600, () =>
        {
            row.SizeDelta += new Vector2(0, 1);
            game.Frame(Time.FixedDelta);
        });
        Benchmarks.Measure($"ui/scroll: gathering what {Rows} rows show", 600, () => game.Canvases.Shown());
    }

    static ScrollView MakeList()
    {
        var canvas = new SceneObject("canvas", null, isInterface: true);
        canvas.AddComponent<Canvas>();
        var window = new SceneObject("window", canvas.Transform);
        ((UIRect)window.Transform).Fill();
        window.AddComponent<Image>();
        window.AddComponent<Mask>();
        var content = (UIRect)new SceneObject("content", window.Transform).Transform;
        content.Pivot = new(0.5f, 1);
        content.SetAnchors(new(0, 1), new(1, 1));
        content.SizeDelta = new(0, Rows * 120);
        content.AnchoredPosition = new(0, Rows * 40);
        content.SceneObject.AddComponent<VerticalLayout>();
        for (var i = 0; i < Rows; i++) MakeRow(content);
        var view = window.AddComponent<ScrollView>();
        view.Content = content;
        return view;
    }

    /// A button with an icon and a label.
    static void MakeRow(UIRect content)
    {
        var row = new SceneObject("row", content);
        ((UIRect)row.Transform).SizeDelta = new(1000, 120);
        row.AddComponent<Image>();
        row.AddComponent<Button>();
        new SceneObject("icon", row.Transform).AddComponent<Image>();
        new SceneObject("label", row.Transform).AddComponent<Text>();
    }
}
