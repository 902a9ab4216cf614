namespace Lavafall.Engine.Drawing;

/// How far the pictures are that somebody waits for on a fresh installation. Told from any thread, drawing by drawing.
sealed class BakingProgress
{
    readonly Lock gate = new();
    readonly HashSet<string> ordered = [];
    int waiting, painted;

    /// From 0 to 1, which also tells that nobody waits: what is painted must still be packed.
    internal float Share
    {
        get
        {
            lock (gate) return waiting == 0 || ordered.Count == 0 ? 1 : Math.Min(painted, ordered.Count) / (ordered.Count + 1f);
        }
    }

    /// Until `End`. Whoever comes while others wait adds what they don't wait for; after that it begins anew.
    internal void Begin(IEnumerable<string> drawings)
    {
        lock (gate)
        {
            if (waiting++ == 0)
            {
                ordered.Clear();
                painted = 0;
            }
            ordered.UnionWith(drawings);
        }
    }

    internal void End()
    {
        lock (gate) waiting--;
    }

    internal void Paint()
    {
        lock (gate) painted++;
    }
}
