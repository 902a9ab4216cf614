using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// One large picture holding many small ones, so that hundreds of sprites are drawn with one command.
public sealed class Sheet : IDisposable
{
    /// Pixels of the white square in the left top corner, from which plain coloured shapes are drawn.
    internal const int WhiteSize = 4;

    readonly Lazy<SKImage> picture;
    SKShader? shader;

    internal Sheet(SKImage picture) => this.picture = new(picture);

    /// False for a picture that is never drawn much smaller than it is.
    internal bool HasSmallerCopies { get; init; } = true;

    /// Unpacked when it is first drawn, or by `ArtLibrary.Prepare`: a game without a picture never needs it.
    internal Sheet(Func<SKImage> unpack) => picture = new(unpack);

    public SKImage Picture => picture.Value;
    internal bool IsUnpacked => picture.IsValueCreated;

    /// The sheet as paint, with its pixels as coordinates. Sprites are baked for large screens and often drawn at
    /// half their size, hence the smaller copies.
    internal SKShader Shader => shader ??= Picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp,
        new SKSamplingOptions(SKFilterMode.Linear, HasSmallerCopies ? SKMipmapMode.Nearest : SKMipmapMode.None));

    public void Dispose()
    {
        shader?.Dispose();
        if (IsUnpacked) Picture.Dispose();
    }
}
