namespace Lavafall;

/// Coins, pebbles or drops rain on somebody's head, as he feels it: he winces, looks up to where they come from, and winces again.
struct Pelting
{
    /// What only rolls over his head is no blow.
    const float Fast = 1.5f;
    const float SecondsToWince = 0.32f, SecondsToLookUp = 0.5f;

    float lastWince = float.NegativeInfinity, lastHit = float.NegativeInfinity;

    public Pelting() { }

    internal readonly bool IsFelt => Time.Now < MathF.Max(lastHit, lastWince + SecondsToWince) + SecondsToLookUp;
    internal readonly bool Stings => Time.Now < lastWince + SecondsToWince;

    /// True for one at which he winces.
    internal bool Feel(SceneObject thing)
    {
        if (thing.Layer != BoardLayers.Ball && thing.Layer != BoardLayers.Water
            || thing.GetComponentInParent<RigidBody>() is not { } body || body.Velocity.Y > -Fast) return false;
        lastHit = Time.Now;
        if (Time.Now < lastWince + SecondsToWince + SecondsToLookUp) return false;
        lastWince = Time.Now;
        return true;
    }
}
