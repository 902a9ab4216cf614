using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Lays light and shadow over all of the board that is drawn before it: things throw shadows, and lava, fire and blasts light
/// what is around them.
public sealed class BoardLight : Renderer
{
    [PerGame] static readonly List<BoardLight> all = [];

    internal static BoardLight? Main => all.Count > 0 ? all[^1] : null;

    public override Rect Bounds => Rect.Around(Transform.Position2D, new(float.PositiveInfinity));

    /// The painter asks for it.
    internal override void Paint(WorldPainter painter) { }

    protected internal override void OnEnabled() => all.Add(this);
    protected internal override void OnDisabled() => all.Remove(this);
}
