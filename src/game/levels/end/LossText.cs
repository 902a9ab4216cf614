namespace Orvane.UI;

/// Beside a text of the lose popup: says why the level was lost, and what to look at the next time.
public sealed class LossText : GameComponent, IFieldHooks
{
    [Designer] LossChannel loseLevelEvent;
    [Designer] Dictionary<ELossReason, LocaleText> reasons;
    /// On the photo, where the thing itself has burnt.
    [Designer] Image lostThing;

    void IFieldHooks.AfterFieldsLoaded()
    {
        foreach (var reason in Enum.GetValues<ELossReason>())
            if (!reasons.ContainsKey(reason)) throw new ArgumentException($"reasons has no text for {reason}");
    }

    protected override void OnEnabled()
    {
        var reason = loseLevelEvent.Reason;
        Need<LocaleTextComponent>().Variable = loseLevelEvent.Cause?.GetComponentInParent<LossWords>()?.For(reason)
            ?? Runtime.Current.Scenes.FindFirst<LevelRoot>()?.GetComponent<LossWords>()?.For(reason)
            ?? loseLevelEvent.LostThingText ?? reasons[reason];
        lostThing.Sprite = loseLevelEvent.LostThing;
        lostThing.SceneObject.SetActive(lostThing.Sprite != null);
    }
}
