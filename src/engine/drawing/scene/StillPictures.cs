using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Keeps the pictures that are made once. Only their squares on which there is something are drawn: the middle of a room is
/// empty.
sealed class StillPictures(SpriteBatch batch, Display display) : IDisposable
{
    /// Who goes near sees coarse pixels for a moment, until the camera has rested for so many frames.
    const int Patience = 10;

    const int Square = 16;

    readonly Dictionary<StillPicture, Made> all = [];

    internal void Draw(StillPicture still, in Matrix3x2 toView, WorldPainter painter)
    {
        var now = still.Transform.ToWorld * toView;
        if (!all.TryGetValue(still, out var made)) all[still] = made = new();
        made.Rested = now == made.Last ? made.Rested + 1 : 0;
        made.Last = now;
        if (made.Fit != display.Fit || made.Place != now && made.Rested == Patience)
            Make(made, still, now, toView, painter);
        if (made.Layer == null) return;
        Matrix3x2.Invert(made.Place, out var back);
        var move = back * now;
        var look = new Look(still.Color);
        foreach (var (source, place) in made.Squares)
            batch.DrawQuad(made.Sheet!, source, At(place.Left, place.Top), At(place.Right, place.Top),
                At(place.Right, place.Bottom), At(place.Left, place.Bottom), look);

        Vector2 At(float x, float y) => Vector2.Transform(new(x, y), move);
    }

    internal void Refresh() => Dispose();

    public void Dispose()
    {
        foreach (var made in all.Values) made.Dispose();
        all.Clear();
    }

    void Make(Made made, StillPicture still, in Matrix3x2 place, in Matrix3x2 toView, WorldPainter painter)
    {
        made.Dispose();
        (made.Place, made.Fit) = (place, display.Fit);
        var toPixels = display.Fit.Matrix;
        var area = SKRectI.Inflate(SKRectI.Ceiling(toPixels.MapRect(still.Bounds.Transformed(toView).ToSkia()), outwards: true), 2, 2);
        if (area.Width <= 4 || area.Height <= 4) return;
        made.Layer = display.CreateLayer(area.Width, area.Height);
        made.Layer.Canvas.Clear();
        made.Layer.Canvas.SetMatrix(toPixels.PostConcat(SKMatrix.CreateTranslation(-area.Left, -area.Top)));
        painter.PaintOn(made.Layer.Canvas, still.Parts);
        made.Sheet = new(made.Layer.Snapshot()) { HasSmallerCopies = false };
        made.Squares = [.. FilledSquares.Find(made.Sheet.Picture, Square).ConvertAll(square =>
            (square, toPixels.Invert().MapRect(SKRect.Create(square.Left + area.Left, square.Top + area.Top, square.Width, square.Height))))];
    }

    sealed class Made : IDisposable
    {
        internal Layer? Layer;
        internal Sheet? Sheet;
        internal (SKRect Source, SKRect Place)[] Squares = [];

        /// How it lay on the view when the picture was made, and in the last frame.
        internal Matrix3x2 Place, Last;
        internal ViewFit Fit;
        internal int Rested;

        public void Dispose()
        {
            Sheet?.Dispose();
            Layer?.Dispose();
            (Layer, Sheet, Squares) = (null, null, []);
        }
    }
}
