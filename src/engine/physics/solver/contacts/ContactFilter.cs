/*
 * Decides whether a pair may touch at all and, separately, whether it pushes; a pair that only
 * touches can still be reported.
 */
namespace Lavafall.Engine.Solver;

/// Who may touch whom, and who pushes whom.
static class ContactFilter
{
    public static bool MayTouch(Shape a, Shape b)
    {
        var world = a.Body.World;
        return world.Touching[a.Layer, b.Layer]
            && a.Body != b.Body
            && (a.Body.Type != BodyType.Static || b.Body.Type != BodyType.Static)
            && (a.Ignored == null || !a.Ignored.Contains(b))
            && !AreJoined(a.Body, b.Body);
    }

    /// <summary>
    /// Each side needs the other's layer in both of its masks, so one refusal stops the push for
    /// both.
    /// </summary>
    public static bool Push(Shape a, Shape b) =>
        !a.IsTrigger && !b.IsTrigger
        && (a.Body.Type == BodyType.Dynamic || b.Body.Type == BodyType.Dynamic)
        && (a.SendsForceTo & a.TakesForceFrom & 1u << b.Layer) != 0
        && (b.SendsForceTo & b.TakesForceFrom & 1u << a.Layer) != 0;

    static bool AreJoined(Body a, Body b)
    {
        if (a.Joints == null || b.Joints == null) return false;
        // PhysicsWorld.Add enters a joint in the lists of both bodies, so searching one list is
        // enough.
        foreach (var joint in a.Joints)
            if (joint is { Enabled: true, CollideConnected: false } && (joint.A == b || joint.B == b)) return true;
        return false;
    }
}
