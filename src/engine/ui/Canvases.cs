namespace Lavafall.Engine;

/// All interface canvases that are switched on: lays out what has changed, and knows what is shown in which order.
sealed class Canvases
{
    readonly List<Canvas> canvases = [];
    readonly ShownList shown = new();

    internal Layouts Layouts { get; } = new();
    internal Rect SafeArea { get; set; } = new(0, 0, Screen.Width, Screen.Height);

    /// All that the window shows, as `Screen.Window`.
    internal Rect Window { get; set; } = new(0, 0, Screen.Width, Screen.Height);

    internal void Add(Canvas canvas) => canvases.Add(canvas);
    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    internal void Arrange() => Layouts.Run();

    /// Everything on the screen now, the lowest first. Valid until the next call.
    internal ShownList Shown()
    {
        shown.Clear();
        for (var i = 0; i < canvases.Count; i++)
            if (canvases[i].IsRoot) shown.Add(canvases[i].Transform, 1, canvases[i].Rank);
        shown.Sort();
        return shown;
    }
}
