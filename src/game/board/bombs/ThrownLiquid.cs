namespace Lavafall;

/// What a blast takes of a liquid is gone for the board, but it doesn't just vanish: it flies out of the fire in drops.
static class ThrownLiquid
{
    const float Speed = 8, Lift = 4;

    internal static void Show(List<IBomber> caught, Vector2 blast)
    {
        var sprays = Runtime.Current.Scenes.FindAll<FluidSpray>();
        foreach (var one in caught)
            if (one.GameObj.GetComponent<FluidRenderer>() is { } drop)
                sprays.Find(spray => spray.Fluid == drop.Fluid)?.Throw(drop, Away(drop.Transform.Position2D - blast));
    }

    /// A pool lies on a floor: what is below the blast can only fly up, too.
    static Vector2 Away(Vector2 way)
    {
        var speed = (way == default ? Vector2.UnitY : Vector2.Normalize(way)) * Speed * Blast.Luck();
        return speed with { Y = MathF.Abs(speed.Y) + Lift * Blast.Luck() };
    }
}
