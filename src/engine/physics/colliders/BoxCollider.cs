/*
 * Hands the solver a box around Offset as a polygon, each corner put through toBody so that
 * stretching and skew carry over.
 */
using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

public sealed class BoxCollider : Collider
{
    [Designer] Vector2 size = Vector2.One;

    /// In the object's own units.
    public Vector2 Size { get => size; set => Change(ref size, value); }

    private protected override bool Make(in Matrix3x2 toBody)
    {
        Require.Positive(size.X, "width", this);
        Require.Positive(size.Y, "height", this);
        // Size (2, 4) gives half (1, 2) and other (1, -2); the corners run counter-clockwise from
        // the lower left, clockwise if toBody mirrors.
        Vector2 half = size / 2, other = half with { Y = -half.Y };
        Shape.SetPolygon([
            Vector2.Transform(Offset - half, toBody), Vector2.Transform(Offset + other, toBody),
            Vector2.Transform(Offset + half, toBody), Vector2.Transform(Offset - other, toBody),
        ]);
        return true;
    }
}
