using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// What the player sees of a frame: the board, then the interface. In a window, offscreen, or not at all; without a
/// display, a screenshot still draws one picture in memory.
sealed class Picture : IDisposable
{
    /// So many are handed to the graphics device in one frame: one large sheet, or several small ones.
    const int FreshPixels = 1 << 20;

    readonly HashSet<Sheet> known = [];
    readonly Queue<Sheet> fresh = [];
    Stage? stage;

    internal Picture(RuntimeOptions options)
    {
        if (options.Picture != PictureMode.None) stage = new(Open(options));
    }

    internal Display? Display => stage?.Display;

    /// Asks for the picture of the next frame that is drawn.
    internal string? ScreenshotFile { get; set; }

    /// Unpacks pictures on other cores, then hands a few in each frame to the graphics device. Done at once in a game
    /// that shows nothing.
    internal async Task Prepare(IReadOnlyCollection<Sheet> sheets)
    {
        if (stage == null) return;
        List<Sheet> unknown = [.. sheets];
        unknown.RemoveAll(known.Contains);
        if (unknown.Count > 0) await Unpack(unknown);
        foreach (var sheet in unknown)
            if (known.Add(sheet)) fresh.Enqueue(sheet);
        if (fresh.Count > 0) await Frames.Until(() => fresh.Count == 0);
    }

    internal static Task Unpack(IReadOnlyCollection<Sheet> sheets) =>
        Task.Run(() => SideBySide.Run(sheets, static sheet => _ = sheet.Picture));

    internal void Draw()
    {
        if (stage != null)
        {
            // Whoever has put the game away wants a cool and quiet machine.
            if (stage.Display.IsHidden && fresh.Count == 0 && ScreenshotFile == null) return;
            Draw(stage);
        }
        else if (ScreenshotFile != null)
        {
            using var once = new Stage(Display.InMemory());
            Draw(once);
        }
    }

    void Draw(Stage on)
    {
        var painters = on.Painters ??= new(on.Display);
        on.Display.Begin((Camera.Main?.Background ?? Color.Black).ToArgb());
        for (var pixels = 0; pixels < FreshPixels && fresh.TryDequeue(out var sheet);
             pixels += sheet.Picture.Width * sheet.Picture.Height)
            painters.Upload(on.Display, sheet);
        painters.Paint(on.Display);
        var wanted = ScreenshotFile;
        ScreenshotFile = null;
        if (wanted != null) on.Display.Screenshot(wanted);
        on.Display.End();
    }

    static Display Open(RuntimeOptions options) => options.Picture switch
    {
        PictureMode.Window => Display.OpenWindow("Lavafall", options.Window),
        PictureMode.OffscreenGl => Display.OpenOffscreen(),
        _ => Display.InMemory(),
    };

    public void Dispose()
    {
        stage?.Dispose();
        stage = null;
    }

    /// A display with everything that was made on it.
    sealed class Stage(Display display) : IDisposable
    {
        internal Display Display { get; } = display;
        internal Painters? Painters;

        public void Dispose()
        {
            Painters?.Dispose();
            Display.Dispose();
        }
    }
}
