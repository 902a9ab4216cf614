using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The surface on which the game is drawn: a window, the same picture without a window, or plain memory.
/// A frame is `Begin`, drawing on `Canvas` in view units, `End`. Everything made on a display dies with it.
public abstract class Display : IDisposable
{
    readonly List<Layer> layers = [];
    bool drawing;

    /// Valid between `Begin` and `End`, with one view unit as its unit.
    public SKCanvas Canvas => drawing
        ? Surface.Canvas
        : throw new InvalidOperationException("Nothing can be drawn outside a frame: call Begin first");

    public ViewFit Fit { get; private protected set; }

    /// What has happened to the window, the keyboard and the pointers since the last `Pump`.
    public EventPump Events { get; } = new();

    private protected abstract SKSurface Surface { get; }

    /// A window on the desktop. Fails with advice when there is no desktop.
    /// `place` is where it was the last time.
    public static Display OpenWindow(string title, WindowPlace? place = null) =>
        new GlDisplay(title, place?.Width ?? 540, place?.Height ?? 960, offscreen: false, place);

    /// The window's picture and shaders, on a machine with OpenGL but without a desktop.
    public static Display OpenOffscreen(int width = 540, int height = 960) =>
        new GlDisplay("offscreen", width, height, offscreen: true);

    /// Drawn by the processor alone: slow, and available everywhere.
    public static Display InMemory(int width = 540, int height = 960) => new MemoryDisplay(width, height);

    public void Begin(SKColor background)
    {
        PrepareSurface();
        drawing = true;
        var canvas = Surface.Canvas;
        canvas.RestoreToCount(1);
        canvas.ResetMatrix();
        canvas.Clear(background);
        canvas.SetMatrix(Fit.Matrix);
    }

    public void End()
    {
        Present();
        drawing = false;
    }

    /// A picture of its own on the same device, for effects that need what was drawn before. Owned by the display.
    public Layer CreateLayer(int width, int height, SKColorType color = SKColorType.Rgba8888)
    {
        var layer = new Layer(this, CreateSurface(new(width, height, color, SKAlphaType.Premul)));
        layers.Add(layer);
        return layer;
    }

    /// The pixels that this display needs of a sheet. Unpacking them takes long, and can be done on any thread.
    internal virtual SKImage PictureOf(Sheet sheet) => sheet.Picture;

    /// The same as this device draws it best: as it is, or a copy that dies with it.
    internal virtual SKImage Keep(Sheet sheet) => PictureOf(sheet);

    /// A part of a picture that `Keep` has returned.
    internal virtual SKImage Cut(SKImage kept, SKRectI area) => kept.Subset(area);

    /// A window in which pictures show at half their size at most. They are made for larger ones.
    internal bool IsSmall => Fit.Scale <= 0.5f;

    /// Lets go of what was made on the way and isn't in use.
    internal virtual void Trim() { }

    internal void Forget(Layer layer) => layers.Remove(layer);

    /// The frame drawn so far, as a PNG file. Only between `Begin` and `End`: a window gives its picture away then.
    public void Screenshot(string path)
    {
        using var pixels = ReadPixels();
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder) Directory.CreateDirectory(folder);
        // In memory first: the drawing library can't pass on the failure of a full disk.
        using var png = pixels.Encode(SKEncodedImageFormat.Png, 100)
            ?? throw new InvalidOperationException($"The picture for {path} could not be packed");
        File.WriteAllBytes(path, png.AsSpan());
    }

    /// A part of the frame drawn so far, on the same device. One that stands out of the window is moved into it.
    internal SKImage Copy(SKRect pixels)
    {
        int width = (int)Math.Min(pixels.Width, Fit.PixelWidth), height = (int)Math.Min(pixels.Height, Fit.PixelHeight);
        return Surface.Snapshot(SKRectI.Create(Math.Clamp((int)pixels.Left, 0, Fit.PixelWidth - width),
            Math.Clamp((int)pixels.Top, 0, Fit.PixelHeight - height), width, height));
    }

    /// The frame drawn so far. The caller disposes it.
    public SKBitmap ReadPixels()
    {
        Canvas.Flush();
        var pixels = new SKBitmap(new SKImageInfo(Fit.PixelWidth, Fit.PixelHeight, SKColorType.Rgba8888,
            SKAlphaType.Premul));
        if (!Surface.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0))
            throw new InvalidOperationException("The frame could not be read back from the display");
        return pixels;
    }

    /// From the window coordinates of a mouse event to view units, also with scaled desktops.
    public virtual Vector2 ToView(Vector2 windowPoint) => Fit.FromPixels(windowPoint);

    /// Minimised, or wholly behind other windows: nobody sees what is drawn.
    internal virtual bool IsHidden => false;
    internal virtual bool IsMinimised => false;

    /// Null for a picture that is no window.
    internal virtual WindowPlace? Place => null;

    public virtual bool FullScreen { get => false; set { } }

    internal virtual void SetIcon(SKBitmap pixels) { }
    internal virtual void CallForAttention() { }
    internal virtual void Raise() { }

    public void Dispose()
    {
        while (layers.Count > 0) layers[^1].Dispose();
        Release();
        Events.Dispose();
        GC.SuppressFinalize(this);
    }

    /// Returns when the device has drawn everything, for measuring.
    internal virtual void WaitForDevice() { }

    private protected virtual void PrepareSurface() { }
    private protected virtual void Present() { }
    private protected abstract SKSurface CreateSurface(SKImageInfo info);
    private protected abstract void Release();
}
