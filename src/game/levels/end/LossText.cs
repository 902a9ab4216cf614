namespace Orvane.UI;

/// Beside a text of the lose popup: says why the level was lost, and what to look at the next time.
public sealed class LossText : GameComponent, IFieldHooks
{
    [Designer] LossChannel loseLevelEvent;
    [Designer] Dictionary<ELossReason, LocaleText> reasons;

    void IFieldHooks.AfterFieldsLoaded()
    {
        foreach (var reason in Enum.GetValues<ELossReason>())
            if (!reasons.ContainsKey(reason)) throw new ArgumentException($"reasons has no text for {reason}");
    }

    protected override void OnEnabled() => Need<LocaleTextComponent>().Variable = reasons[loseLevelEvent.Reason];
}
