namespace Lavafall.Engine.Solver;

/// The second lock of the walls. Contacts are looked for as far as a body's speed takes it. One that is hit hard
/// may get further, and joints may pull harder than a wall pushes: still no middle of a body enters a static shape.
static class WallGuard
{
    const float KeptBefore = 0.01f;

    /// The part of the body's way that is free, from 0 to 1.
    public static float FreePart(Body body, Vector2 way, ReadOnlySpan<Body> bodies)
    {
        var length = way.Length();
        if (length == 0) return 1;
        var direction = way / length;
        var free = length;
        foreach (var wall in bodies)
        {
            if (wall.Type != BodyType.Static || !wall.Simulated) continue;
            foreach (var shape in wall.Shapes)
                if (shape.Enabled && Holds(shape, body))
                    foreach (var hull in shape.Hulls)
                        // A start inside is an overlap, which the solver pushes out.
                        if (HullRay.Find(hull, body.Center, direction, free + KeptBefore, out var distance, out var normal)
                            && distance > 0 && Vector2.Dot(direction, normal) is < 0 and var approach)
                            free = Math.Clamp(distance + KeptBefore / approach, 0, free);
        }
        return free / length;
    }

    static bool Holds(Shape wall, Body body)
    {
        foreach (var shape in body.Shapes)
            if (shape.Enabled && ContactFilter.MayTouch(wall, shape) && ContactFilter.Push(wall, shape)) return true;
        return false;
    }
}
