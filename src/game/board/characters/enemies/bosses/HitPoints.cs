namespace Lavafall;

/// The life of somebody who takes several hits. Some deaths take only one of them, however often they come: a pool of
/// lava touches him in every frame.
sealed class HitPoints(int full, params ECharacterDieReason[] countOnce)
{
    readonly List<ECharacterDieReason> spent = [];
    int taken;

    internal int Left => full - taken;
    internal float Share => (float)Left / full;

    /// False when this one has had its hit.
    internal bool Take(ECharacterDieReason reason)
    {
        if (spent.Contains(reason)) return false;
        if (Array.IndexOf(countOnce, reason) >= 0) spent.Add(reason);
        taken++;
        return true;
    }
}
