/*
 * Turns each raise of a counter's channel into a signed number that floats up to it. The abstract
 * class measures and spawns; its subclasses supply the balance and may switch the floating off.
 */
namespace Orvane.SceneFlow;

/// A counter of the kingdom: each change also floats up to it.
public abstract class GainUpdater : ResourceUpdater
{
    [Designer] Transform gainSpawn;
    [Designer] SceneObject gainTemplate;

    protected virtual bool ShowsGain => true;

    public override void OnNoticeUpdateResource()
    {
        // Taken before the base call, which sets Shown to Balance: from 120 to 150 gives 30 here,
        // but 0 afterwards.
        var change = Balance - Shown;
        base.OnNoticeUpdateResource();
        if (change != 0 && IsActiveAndEnabled && ShowsGain)
            gainTemplate.Copy(gainSpawn).GetComponent<VillagePointAdd>()!.SetupText(change);
    }
}

public class CoinKingdomUpdater : GainUpdater
{
    protected override int Balance => UserData.GetCurrentCoin();
}

public class PointKingdomUpdater : GainUpdater
{
    [Designer] bool isShowPointAddSpawn = true;

    protected override int Balance => UserData.GetCurrentPointKingdom();
    protected override bool ShowsGain => isShowPointAddSpawn;
}
