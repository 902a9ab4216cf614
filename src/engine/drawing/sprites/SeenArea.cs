using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Where something is to be drawn, in a few rectangles. Drops that are scattered all over the board must not cost as much as
/// a board full of liquid: a program is only run where something of it can be seen.
sealed class SeenArea
{
    /// Of the cells into which the scene is divided, in view units.
    const float Cell = 20;

    /// As wide as any window.
    public static readonly SKRect Endless = new(ViewFit.Width * -4, 0, ViewFit.Width * 4, ViewFit.Height);

    const int Columns = (int)(ViewFit.Width / Cell), Rows = (int)(ViewFit.Height / Cell);

    readonly bool[] seen = new bool[Columns * Rows];
    readonly List<SKRect> parts = [], rest = [];

    /// The same area in rectangles that don't overlap, and all that doesn't belong to it.
    public List<SKRect> Parts => parts;
    public List<SKRect> Rest => rest;

    public void Clear() => Array.Clear(seen);

    public void Add(SKRect around)
    {
        var (left, right) = (Math.Max((int)(around.Left / Cell), 0), Math.Min((int)(around.Right / Cell), Columns - 1));
        var (top, bottom) = (Math.Max((int)(around.Top / Cell), 0), Math.Min((int)(around.Bottom / Cell), Rows - 1));
        if (around.Right < 0 || around.Bottom < 0) return;
        for (var row = top; row <= bottom && right >= left; row++)
            Array.Fill(seen, true, row * Columns + left, right - left + 1);
    }

    /// Joins neighbours in a row, then equal rows.
    public void Join()
    {
        parts.Clear();
        rest.Clear();
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns;)
            {
                var (first, isSeen) = (column, seen[row * Columns + column]);
                while (column < Columns && seen[row * Columns + column] == isSeen) column++;
                AddRow(isSeen ? parts : rest, first * Cell, row * Cell, column * Cell);
            }
    }

    /// What lies at an edge of the scene goes on beyond it, as far as `end`, into a wide or a high window.
    public void GoOn(SKRect end)
    {
        GoOn(parts, end);
        GoOn(rest, end);
    }

    static void GoOn(List<SKRect> parts, SKRect end)
    {
        foreach (ref var part in CollectionsMarshal.AsSpan(parts))
        {
            if (part.Left <= 0) part.Left = Math.Min(end.Left, 0);
            if (part.Right >= ViewFit.Width) part.Right = Math.Max(end.Right, ViewFit.Width);
            if (part.Top <= 0) part.Top = Math.Min(end.Top, 0);
            if (part.Bottom >= ViewFit.Height) part.Bottom = Math.Max(end.Bottom, ViewFit.Height);
        }
    }

    static void AddRow(List<SKRect> parts, float left, float top, float right)
    {
        for (var i = parts.Count - 1; i >= 0 && parts[i].Bottom >= top; i--)
            if (parts[i].Left == left && parts[i].Right == right && parts[i].Bottom == top)
            {
                parts[i] = parts[i] with { Bottom = top + Cell };
                return;
            }
        parts.Add(new(left, top, right, top + Cell));
    }
}
