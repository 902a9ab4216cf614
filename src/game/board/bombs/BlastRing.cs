namespace Lavafall;

/// A ring of light around a bomb, which grows as far as the blast will reach. It ends at what shields from that.
sealed class BlastRing
{
    const float SecondsBetweenLooks = 0.1f;

    /// Less of a ring than this looks like a scratch on the wall.
    const float LeastPart = 0.25f;

    readonly Bomb bomb;
    readonly ShapeRenderer light;
    readonly float[] free = new float[60];
    float untilLook;

    internal BlastRing(Bomb bomb, ShapeRenderer light)
    {
        (this.bomb, this.light) = (bomb, light);
        light.PointCount = free.Length;
    }

    /// Around this place so much is open that one sees a ring.
    internal bool IsSeenAt(Vector2 middle)
    {
        Blast.Measure(middle, bomb.Reach, free);
        var open = 0;
        foreach (var way in free) if (way >= bomb.Reach) open++;
        return open >= LeastPart * free.Length;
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
