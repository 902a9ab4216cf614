namespace Lavafall.Engine.Drawing;

/// How far the pictures are that somebody waits for on a fresh installation. Told from any thread, drawing by drawing.
sealed class BakingProgress
{
    readonly Lock gate = new();
    int waiting, ordered, painted;

    /// From 0 to 1, also when nobody waits.
    internal float Share
    {
        get
        {
            lock (gate) return waiting == 0 || ordered == 0 ? 1 : Math.Min((float)painted / ordered, 1);
        }
    }

    /// Until `End`. Whoever comes while others wait makes the work longer; after that it begins anew.
    internal void Begin(int drawings)
    {
        lock (gate)
        {
            if (waiting++ == 0) ordered = painted = 0;
            ordered += drawings;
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
