namespace Orvane.UI;

/// Beside a text of the lose popup: says why the level was lost, and what to look at the next time.
public sealed class LossText : GameComponent, IFieldHooks
{
    [Designer] Round round;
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
        var loss = round.Loss;
        Need<LocaleTextComponent>().Variable = loss.Cause?.GetComponentInParent<LossWords>()?.For(loss.Reason)
            ?? Runtime.Current.Scenes.FindFirst<LevelRoot>()?.GetComponent<LossWords>()?.For(loss.Reason)
            ?? loss.ThingText ?? reasons[loss.Reason];
        lostThing.Sprite = loss.Thing;
        lostThing.SceneObject.SetActive(lostThing.Sprite != null);
    }
}
