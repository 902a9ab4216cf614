using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// One large picture holding many small ones, so that hundreds of sprites are drawn with one command. It stays packed
/// until it is needed, is unpacked on any thread, and moves to the graphics device to be drawn. Released, it is packed
/// again: whoever draws it then only has to wait for it.
public sealed class Sheet : IDisposable
{
    /// Pixels of the white square in the left top corner, from which plain coloured shapes are drawn.
    internal const int WhiteSize = 4;

    /// With more pixels than this on one of the window, the device takes the next smaller copy. A little before that the
    /// two ways of drawing look alike.
    const float Shrunk = 1.35f;

    /// Neighbours on a sheet mix in copies that are smaller still.
    const int MostHalvings = 2;

    readonly Func<SKImage> unpack;
    readonly Func<SKImage>? unpackHalf;
    readonly bool isMade;
    readonly Lock gate = new();
    SKImage? unpacked, half, onDevice;
    SKShader? shader, largeShader;
    bool isTexture;

    /// For a display in plain memory: each has half the width of the one before.
    readonly List<(SKImage Picture, SKShader Shader)> smaller = [];

    internal Sheet(SKSizeI size, Func<SKImage> unpack, Func<SKImage>? unpackHalf = null) =>
        (Size, this.unpack, this.unpackHalf) = (size, unpack, unpackHalf);

    /// A picture that was made just now, and can't be made again.
    internal Sheet(SKImage picture) : this(new(picture.Width, picture.Height), () => picture) =>
        (unpacked, isMade) = (picture, true);

    /// Nothing but the square from which plain colours are drawn.
    internal static Sheet White()
    {
        using var square = new SKBitmap(new SKImageInfo(WhiteSize, WhiteSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        square.Erase(SKColors.White);
        return new(SKImage.FromBitmap(square)) { HasSmallerCopies = false };
    }

    public SKSizeI Size { get; }

    /// False for a picture that is never drawn much smaller than it is.
    internal bool HasSmallerCopies { get; init; } = true;

    /// The camera may go near what it shows, so that all its pixels are needed in a small window, too.
    internal bool IsSeenClose { get; set; }

    internal bool IsOnDevice => onDevice != null;

    /// How often something has left the stage since this was last drawn or made ready.
    internal int Unused { get; set; }

    /// Memory that it takes now, the smaller copies included.
    internal long Bytes => (unpacked?.Info.BytesSize64 ?? 0) + (half?.Info.BytesSize64 ?? 0)
        + (onDevice?.Info.BytesSize64 ?? 0) * (HasSmallerCopies ? 4 : 3) / 3;

    /// The pixels in plain memory.
    public SKImage Picture
    {
        get
        {
            lock (gate) return unpacked ??= unpack();
        }
    }

    /// A quarter of the pixels: a small window needs no more. Each is the mean of four.
    internal SKImage Half
    {
        get
        {
            lock (gate) return half ??= unpackHalf?.Invoke() ?? Halve();
        }
    }

    SKImage Halve()
    {
        var whole = unpacked ?? unpack();
        var smaller = Halve(whole);
        if (whole != unpacked) whole.Dispose();
        return smaller;
    }

    static SKImage Halve(SKImage whole)
    {
        using var surface = SKSurface.Create(whole.Info.WithSize((whole.Width + 1) / 2, (whole.Height + 1) / 2));
        surface.Canvas.Scale(0.5f);
        surface.Canvas.DrawImage(whole, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
        return surface.Snapshot();
    }

    /// The sheet as paint, with its pixels as coordinates. Sprites are baked for large screens and often drawn at
    /// half their size, hence the smaller copies.
    internal SKShader Shader
    {
        get
        {
            Unused = 0;
            return shader ??= CreateShader(HasSmallerCopies);
        }
    }

    /// A graphics device finds the best copy for each pixel. In plain memory one serves for all that is drawn with one command.
    internal bool DrawsFromOneCopy => HasSmallerCopies && !isTexture;

    /// How often to halve a picture of which so many pixels lie on one of the window.
    internal int HalvingsFor(float pixels) =>
        DrawsFromOneCopy && pixels > Shrunk ? Math.Min((int)MathF.Round(MathF.Log2(pixels)), MostHalvings) : 0;

    /// The same for pictures of which so many pixels lie on one of the window. The smaller copies take time even where
    /// none of them is used.
    internal SKShader ShaderFor(float pixels)
    {
        if (HalvingsFor(pixels) is > 0 and var halvings) return Smaller(halvings);
        if (!HasSmallerCopies || pixels * (IsHalf ? 0.5f : 1) > Shrunk) return Shader;
        Unused = 0;
        return largeShader ??= CreateShader(hasSmallerCopies: false);
    }

    SKShader Smaller(int halvings)
    {
        Unused = 0;
        while (smaller.Count < halvings)
        {
            var picture = Halve(smaller is [.., var last] ? last.Picture : onDevice ?? Picture);
            smaller.Add((picture, picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear),
                SKMatrix.CreateScale(2 << smaller.Count, 2 << smaller.Count))));
        }
        return smaller[halvings - 1].Shader;
    }

    SKShader CreateShader(bool hasSmallerCopies) => (onDevice ?? Picture).ToShader(SKShaderTileMode.Clamp,
        SKShaderTileMode.Clamp,
        new SKSamplingOptions(SKFilterMode.Linear, hasSmallerCopies ? SKMipmapMode.Nearest : SKMipmapMode.None),
        IsHalf ? SKMatrix.CreateScale(2, 2) : SKMatrix.Identity);

    /// For whoever draws what nobody has prepared. Drawn from plain memory, the device would take a copy of its full
    /// size, and some drivers don't let go of it.
    internal void MakeReady(Display display)
    {
        if (onDevice == null && !isMade) MoveTo(display);
    }

    /// From now on the device has the only copy. One that draws in plain memory needs no other than that.
    internal void MoveTo(Display display)
    {
        Unused = 0;
        if (onDevice == null)
        {
            onDevice = display.Keep(this);
            isTexture = onDevice.IsTextureBacked;
            DropShaders();
        }
        lock (gate)
        {
            if (unpacked != onDevice) unpacked?.Dispose();
            half?.Dispose();
            (unpacked, half) = (null, null);
        }
    }

    bool IsHalf => onDevice?.Width < Size.Width;

    /// A part of the sheet as a picture of its own.
    internal SKImage Cut(SKRectI area, Display display)
    {
        Unused = 0;
        if (onDevice != null && !IsHalf) return display.Cut(onDevice, area);
        if (onDevice == null) return Picture.Subset(area);
        using var whole = unpack();
        return whole.Subset(area);
    }

    internal void Release()
    {
        DropShaders();
        onDevice?.Dispose();
        onDevice = null;
        lock (gate)
        {
            unpacked?.Dispose();
            half?.Dispose();
            (unpacked, half) = (null, null);
        }
    }

    public void Dispose() => Release();

    void DropShaders()
    {
        shader?.Dispose();
        largeShader?.Dispose();
        (shader, largeShader) = (null, null);
        foreach (var copy in smaller)
        {
            copy.Shader.Dispose();
            copy.Picture.Dispose();
        }
        smaller.Clear();
    }
}
