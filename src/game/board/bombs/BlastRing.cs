namespace Lavafall;

/// A ring of light around a bomb, which grows as far as the blast will reach. It ends at what shields from that.
sealed class BlastRing
{
    const float SecondsBetweenLooks = 0.1f;

    readonly Bomb bomb;
    readonly ShapeRenderer light;
    readonly float[] free = new float[60];
    float untilLook;

    internal BlastRing(Bomb bomb, ShapeRenderer light)
    {
        (this.bomb, this.light) = (bomb, light);
        light.PointCount = free.Length;
    }

    /// `share` of the whole way, above 0.
    internal void Spread(Vector2 middle, float share)
    {
        var (place, radius) = (light.Transform, bomb.Reach * share);
        place.Position2D = middle;
        place.LocalScale = new(radius / place.Parent!.WorldScale.X);
        if ((untilLook -= Time.Delta) <= 0)
        {
            untilLook = SecondsBetweenLooks;
            Blast.Measure(middle, bomb.Reach, free);
        }
        for (var i = 0; i < free.Length; i++)
            light.SetPoint(i, place.InverseTransformPoint(middle + Angles.Around(i, free.Length) * MathF.Min(free[i], radius)));
    }
}
