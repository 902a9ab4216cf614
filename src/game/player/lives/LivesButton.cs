namespace Orvane.SceneFlow;

/// Lies over the counter of lives: leads to more of them, or says that there are enough.
public class LivesButton : GameComponent
{
    [Designer] IntVariable lifeNumberVariable;
    [Designer] LifeReplenishmentSetting lifeReplenishmentSetting;
    [Designer] ScriptableEventNoParam showLifeShopPopupEvent;
    [Designer] LocaleText fullText;

    protected override void OnCreated() => Need<Button>().OnClick.Add(() =>
    {
        var isFull = LifeClock.IsInfinite || lifeNumberVariable.Value >= lifeReplenishmentSetting.MaxLife;
        if (isFull) AnswerBubble.Say(Transform, fullText.Value!);
        else showLifeShopPopupEvent.Raise();
    });
}
