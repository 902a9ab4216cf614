using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Lavafall.Engine.Drawing;

/// A window with an OpenGL context, or the same without a desktop. Its size is read anew in each frame, so a
/// resized window, another monitor or full screen need no notice.
sealed unsafe class GlDisplay : Display
{
    const uint Rgba8 = 0x8058;

    /// Shader programs that stay ready. A frame draws with twelve at most and a hundred levels with about thirty. In a
    /// software driver each weighs nearly a megabyte, and one that comes back is quickly read from the disk. Only where
    /// nothing is stored there it would have to be made anew, which takes a tenth of a second.
    const int Programs = 16, ProgramsWithoutStore = 32;

    readonly bool offscreen;
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext gpu;
    WindowPlace place;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    public GlDisplay(string title, int width, int height, bool offscreen, WindowPlace? last = null)
    {
        this.offscreen = offscreen;
        if (offscreen) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        else SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw NoWindow("No display was found");
        DesktopLoss.Watch();
        try
        {
            // Mesa maps a file there into memory, and dies of a bus error when the disk has no room for it.
            var isStoreOff = CacheFolder.IsNearlyFull;
            if (isStoreOff) SDL_setenv_unsafe("MESA_SHADER_CACHE_DISABLE", "true", 1);
            AskForContext();
            var isKnown = last != null;
            if (!offscreen) place = FitOnDesktop(last ?? new(0, 0, width, height));
            if (!offscreen) (width, height) = (place.Width, place.Height);
            window = SDL_CreateWindow(title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL
                | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
            if (window == null) throw NoWindow("The window could not be opened");
            if (isKnown) SDL_SetWindowPosition(window, place.X, place.Y);
            if (place.FullScreen) FullScreen = true;
            context = SDL_GL_CreateContext(window);
            if (context == null) throw NoWindow("OpenGL 3.3 could not be started");
            // Our own pacing decides about the frame rate; a blocked buffer swap would only add to it.
            SDL_GL_SetSwapInterval(0);
            SDL_SetWindowMinimumSize(window, 270, 480);
            // Some drivers hand out a stub for every name beginning with "egl", and calling one is a crash.
            using var api = GRGlInterface.CreateOpenGl(name =>
                name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
            var programs = isStoreOff ? ProgramsWithoutStore : Programs;
            gpu = GRContext.CreateGl(api, new() { RuntimeProgramCacheSize = programs })
                ?? throw NoWindow("The OpenGL driver lacks what the game draws with");
            ResizeSurface();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    private protected override SKSurface Surface => surface!;

    internal override bool IsHidden => !offscreen && (SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED
        | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) != 0;

    /// A window with the focus isn't, should a desktop not have told that it is back.
    internal override bool IsMinimised => !offscreen && (SDL_GetWindowFlags(window)
        & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS)) == SDL_WindowFlags.SDL_WINDOW_MINIMIZED;

    public override bool FullScreen
    {
        get => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(window, value);
    }

    internal override WindowPlace? Place
    {
        get
        {
            if (offscreen) return null;
            if (FullScreen) return place with { FullScreen = true };
            int x, y, width, height;
            SDL_GetWindowPosition(window, &x, &y);
            SDL_GetWindowSize(window, &width, &height);
            return place = new(x, y, width, height);
        }
    }

    public override Vector2 ToView(Vector2 windowPoint) =>
        Fit.FromPixels(windowPoint * SDL_GetWindowPixelDensity(window));

    internal override SKImage PictureOf(Sheet sheet) => IsSmall && !sheet.IsSeenClose ? sheet.Half : sheet.Picture;

    // Not budgeted: what is released goes at once, instead of waiting for another picture of its size.
    internal override SKImage Keep(Sheet sheet) =>
        PictureOf(sheet).ToTextureImage(gpu, sheet.HasSmallerCopies, budgeted: false)
        ?? throw new InvalidOperationException(
            $"OpenGL has no room for a picture of {sheet.Size.Width} x {sheet.Size.Height}");

    internal override void Trim() => gpu.PurgeUnlockedResources(scratchResourcesOnly: false);

    internal override SKImage Cut(SKImage kept, SKRectI area) => kept.Subset(gpu, area);

    internal override void CallForAttention()
    {
        if (!offscreen) SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    internal override void Raise()
    {
        if (offscreen) return;
        if (IsMinimised) SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    internal override void SetIcon(SKBitmap pixels)
    {
        var icon = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
            pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    private protected override void PrepareSurface()
    {
        // The last frame is long drawn. Drivers that are never waited for go on collecting memory.
        WaitForDevice();
        if (Events.TakeFullScreenKey()) FullScreen = !FullScreen;
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        // A minimised window can have no size at all.
        if ((width != Fit.PixelWidth || height != Fit.PixelHeight) && width > 0 && height > 0) ResizeSurface();
    }

    internal override void WaitForDevice() => gpu.Flush(submit: true, synchronous: true);

    private protected override void Present()
    {
        gpu.Flush();
        SDL_GL_SwapWindow(window);
    }

    private protected override SKSurface CreateSurface(SKImageInfo info) => SKSurface.Create(gpu, true, info)
        ?? throw new InvalidOperationException($"OpenGL has no room for a layer of {info.Width} x {info.Height}");

    private protected override void Release()
    {
        surface?.Dispose();
        target?.Dispose();
        gpu?.Dispose();
        if (context != null) SDL_GL_DestroyContext(context);
        if (window != null) SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// On the screen where it lay, or the nearest one that is there. Small screens lack the room for a whole window.
    static WindowPlace FitOnDesktop(WindowPlace wanted)
    {
        var area = new SDL_Rect { x = wanted.X, y = wanted.Y, w = wanted.Width, h = wanted.Height };
        var screen = SDL_GetDisplayForRect(&area);
        SDL_Rect desktop;
        return SDL_GetDisplayUsableBounds(screen != 0 ? screen : SDL_GetPrimaryDisplay(), &desktop)
            ? wanted.FitInto(desktop.x, desktop.y, desktop.w, desktop.h) : wanted;
    }

    static void AskForContext()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
    }

    void ResizeSurface()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        surface?.Dispose();
        target?.Dispose();
        Fit = new(width, height);
        target = new(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"OpenGL cannot draw on a window of {width} x {height} pixels");
    }

    static DisplayException NoWindow(string what) => new(
        $"{what}: {SDL_GetError()?.TrimEnd('.')}. Start the game from a desktop session with OpenGL 3.3, "
        + "or run it with --no-window.");
}
