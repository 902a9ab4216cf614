using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Where the interface is drawn, and how it is seen there. `Window` is everything that can be seen, in view units: more
/// than the screen when the window has another shape.
readonly record struct InterfaceView(SKCanvas Canvas, SKRect Window, Matrix3x2 FromWorld)
{
    static readonly Matrix3x2 resting = new(Screen.UnitsPerWorldUnit, 0, 0, -Screen.UnitsPerWorldUnit,
        Screen.Width / 2f, Screen.Height / 2f);

    /// The screen stands still, wherever the camera looks.
    internal static InterfaceView OfScreen(SKCanvas canvas, SKRect window) => new(canvas, window, resting);

    internal SKRect PlaceOf(in Shown item) => PlaceOf(item.Rect, item.Part.PaintedArea);

    /// The view rectangle around an area in the units of its object.
    internal SKRect PlaceOf(UIRect rect, Rect area) => area.Transformed(rect.ToWorld * FromWorld).ToSkia();

    /// A dimmer, or the ground of a page: then it covers the whole window, whatever its shape.
    internal static bool CoversScreen(SKRect area) =>
        area is { Left: <= 0, Top: <= 0, Right: >= Screen.Width, Bottom: >= Screen.Height };
}
