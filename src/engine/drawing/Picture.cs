using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// What the player sees of a frame: the board, then the interface. In a window, offscreen, or not at all; without a
/// display, a screenshot still draws one picture in memory.
sealed class Picture : IDisposable
{
    Stage? stage;
    Task unpacking = Task.CompletedTask;
    bool hasBeenLookedAt;

    internal Picture(RuntimeOptions options)
    {
        if (options.Picture == PictureMode.None) return;
        FreeMemory.ReturnLargeBlocks();
        stage = new(Open(options));
    }

    internal Display? Display => stage?.Display;
    internal Photograph Photo { get; } = new();

    /// All of the window, at the end of a frame.
    internal Photograph Still { get; } = new();
    internal bool WantsStill { get; set; }

    /// Asks for the picture of the next frame that is drawn.
    internal string? ScreenshotFile { get; set; }

    /// Unpacks pictures on other cores, then hands a few in each frame to the graphics device. Done at once in a game
    /// that shows nothing.
    internal async Task Prepare(IReadOnlyCollection<Sheet> sheets)
    {
        if (stage == null) return;
        List<Sheet> wanted = [.. sheets];
        foreach (var sheet in wanted) sheet.Unused = 0;
        wanted.RemoveAll(static sheet => sheet.IsOnDevice);
        if (wanted.Count == 0) return;
        await (unpacking = Unpack(wanted, stage, unpacking));
        await stage.Sheets.TakeAll();
    }

    /// Who has asked first is served first, with all cores.
    static Task Unpack(List<Sheet> wanted, Stage stage, Task before) => Task.Run(async () =>
    {
        await Task.WhenAny(before);
        SideBySide.Run(wanted, sheet =>
        {
            if (!sheet.IsOnDevice) _ = stage.Display.PictureOf(sheet);       // somebody else may have wanted it too
            stage.Sheets.Add(sheet);
        });
    });

    /// Something has left the stage: pictures that nobody else shows can go.
    internal void Review()
    {
        stage?.Sheets.Review();
        stage?.Painters?.Refresh();
    }

    internal void Draw()
    {
        if (stage != null)
        {
            // Whoever has put the game away wants a cool and quiet machine.
            if (stage.Display.IsHidden && stage.Sheets.IsIdle && ScreenshotFile == null) return;
            Draw(stage);
        }
        // A photo can't wait for the next screenshot: by then its moment has passed.
        else if (ScreenshotFile != null || hasBeenLookedAt && (Photo.Wanted != null || WantsStill))
        {
            hasBeenLookedAt = true;
            using var once = new Stage(Display.InMemory());
            Draw(once);
        }
    }

    void Draw(Stage on)
    {
        var painters = on.Painters ??= new(on.Display);
        on.Display.Begin(Camera.MainBackground.ToArgb());
        on.Sheets.Step();
        painters.Paint();
        if (WantsStill) Still.Take(on.Display, on.Display.Fit.Visible);
        WantsStill = false;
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
        Task.WaitAny(unpacking);
        Photo.Dispose();
        Still.Dispose();
        stage?.Dispose();
        stage = null;
    }

    /// A display with everything that was made on it.
    sealed class Stage(Display display) : IDisposable
    {
        internal Display Display { get; } = display;
        internal SheetKeeper Sheets { get; } = new(display);
        internal Painters? Painters;

        public void Dispose()
        {
            Sheets.Dispose();
            Painters?.Dispose();
            Display.Dispose();
        }
    }
}
