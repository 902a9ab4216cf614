namespace Lavafall.Engine;

/// Makes a level dark: it covers everything below its order, and the lights of the scene open soft holes in it.
/// Its colour is the colour of the night; its alpha tells how little can be seen.
public sealed class Darkness : Renderer
{
    [PerGame] static readonly List<Darkness> all = [];

    [Designer] bool yieldsToFire;

    internal static bool IsAnywhere => all.Count > 0;

    /// Lava and fire light it up wherever they are, and not only lamps.
    public bool YieldsToFire { get => yieldsToFire; set => yieldsToFire = value; }

    public override Rect Bounds => Rect.Around(Transform.Position2D, new(float.PositiveInfinity));

    internal override void Paint(WorldPainter painter) => painter.DrawLights(Tint, yieldsToFire);

    protected internal override void OnEnabled() => all.Add(this);
    protected internal override void OnDisabled() => all.Remove(this);
}
