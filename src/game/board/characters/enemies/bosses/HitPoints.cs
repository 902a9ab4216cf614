namespace Lavafall;

/// The life of somebody who takes several hits. Some deaths take only one of them, however often they come: a pool of
/// lava touches him in every frame. The bar over his head has a part for each hit.
sealed class HitPoints
{
    readonly List<ECharacterDieReason> spent = [];
    readonly ECharacterDieReason[] countOnce;
    readonly LazyHealthBar? bar;
    readonly int full;

    internal HitPoints(int full, LazyHealthBar? bar, params ECharacterDieReason[] countOnce)
    {
        (this.full, this.bar, this.countOnce) = (full, bar, countOnce);
        Left = full;
        bar.Alive()?.Divide(full);
    }

    internal int Left { get; private set; }

    /// False when this one has had its hit.
    internal bool Take(ECharacterDieReason reason)
    {
        if (spent.Contains(reason)) return false;
        if (Array.IndexOf(countOnce, reason) >= 0) spent.Add(reason);
        Left--;
        if (bar is { IsActiveAndEnabled: true }) bar.UpdateHealthBar((float)Left / full);
        return true;
    }
}
