namespace Lavafall;

/// How gates find their place, and shake in it.
static class GatePlaces
{
    const float View = 50, Leeway = 0.03f;
    const float ShakeWidth = 0.05f, ShakeTime = 0.07f;
    const int Shakes = 4;
    const float TimeToBlow = 0.5f, TimeToShake = 0.65f;

    /// Without a floor and a ceiling it stays as it was placed.
    internal static void FitBetweenFloorAndCeiling(this Transform gate, float height, LayerMask walls)
    {
        if (Look(gate, Vector2.UnitY, walls) is not { } ceiling || Look(gate, -Vector2.UnitY, walls) is not { } floor) return;
        var gap = ceiling - floor;
        var (place, size) = (gate.Position, gate.LocalScale);
        gate.LocalScale = new(size.X, size.Y * gap / height - Leeway, 1);
        gate.Position = place with { Y = ceiling - gap / 2 };
    }

    /// Somebody strikes it, and a moment later it shakes where it was struck.
    internal static void RattleSoon(this Transform gate, Action playBlow)
    {
        var x = gate.Position.X;
        Tween.Delay(TimeToBlow, playBlow, gate);
        Tween.Delay(TimeToShake, () => gate.Rattle(x), gate);
    }

    internal static Tween Rattle(this Transform gate, float x)
    {
        gate.Position = gate.Position with { X = x };
        return Tween.PositionX(gate, x + ShakeWidth, new(ShakeTime) { Cycles = Shakes, CycleMode = CycleMode.Yoyo });
    }

    /// There the effect can be seen when the gate is gone.
    internal static void PutBeside(this Transform gate, SceneObject? effect)
    {
        if (effect == null) return;
        effect.Transform.Parent = gate.Parent;
        effect.SetActive(false);
    }

    /// The height of the first thing that is no gate.
    static float? Look(Transform gate, Vector2 way, LayerMask walls)
    {
        var hits = new List<RayHit>();
        Physics.RaycastAll(gate.Position2D, way, View, walls, hits);
        foreach (var hit in hits)
            if (hit.SceneObject.Tag != "Gate") return hit.Point.Y;
        return null;
    }
}
