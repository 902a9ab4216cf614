namespace Lavafall.Engine;

/// Something that shines. In a dark level it opens a soft hole in the darkness; everywhere it leaves its colour on what
/// it falls on. All lights are drawn together, at the order of the lowest or of the darkness.
public abstract class Light : Renderer
{
    [Designer] float range = 3;
    [Designer] float intensity = 1;

    /// How far it reaches, in world units.
    public float Range { get => range; set => range = value; }

    /// 0 is out, 1 is full; more makes the bright middle larger.
    public float Intensity { get => intensity; set => intensity = value; }

    public override Rect Bounds => Rect.Around(Transform.Position2D, new(range * 2));

    internal bool Shines => range > 0 && intensity > 0 && Color.A > 0;

    /// The cosine of half its angle.
    internal virtual float Edge => -1;
    internal virtual Vector2 Aim => Vector2.UnitX;

    internal override void Paint(WorldPainter painter)
    {
        if (Shines) painter.DrawLights(Color.Clear);
    }
}

/// Shines to all sides: a torch, a candle, a flash.
public sealed class PointLight : Light;

/// Shines where it is aimed: a flashlight.
public sealed class SpotLight : Light
{
    [Designer] float angle = 50;

    /// Of the whole cone, in degrees.
    public float Angle { get => angle; set => angle = value; }

    /// The direction in which it shines; the object turns with it.
    public Vector2 Direction
    {
        get => Transform.Right.XY();
        set
        {
            if (value != Vector2.Zero) Transform.Turn = MathF.Atan2(value.Y, value.X) * Angles.ToDegrees;
        }
    }

    internal override float Edge => MathF.Cos(angle / 2 * Angles.ToRadians);
    internal override Vector2 Aim => Direction;
}
