/*
 * Fills one row from a level's data, showing just one of the three visuals: done, ongoing or
 * locked. Init adds a tap handler on each call, so a row is to be filled once.
 */
namespace Orvane.SceneFlow;

/// One level of the mission in the list: on the left what it asks for, on the right what it brings.
public class MissionItem : GameComponent
{
    [Designer] SceneObject completeVisual, lockVisual, onGoingVisual;
    [Designer] Text textOrder, textTarget, textAmountCoin, textAmountStar, textAmountBomb, textAmountShield;
    [Designer] Image target;
    [Designer] LocaleText opensAfterText;
    [Designer] MissionContainer missionContainer;

    public void Init(MissionItemData data, int order)
    {
        textOrder.Value = $"{order + 1}";
        completeVisual.SetActive(data.IsGetReward);
        // In a complete mission the last level is both done and current; done wins.
        onGoingVisual.SetActive(!data.IsGetReward && data.IsOnGoing);
        var isLocked = !data.IsGetReward && !data.IsOnGoing;
        lockVisual.SetActive(isLocked);
        var button = Need<Button>();
        button.Enabled = isLocked;
        // `order` counts from 0, so it is also the shown number of the level before: row 4 has
        // order 3 and says 3.
        button.OnClick.Add(() => AnswerBubble.Say(Transform, opensAfterText.Fill($"{order}")));
        textOrder.SceneObject.SetActive(!isLocked);
        textTarget.Value = $"{data.CountTarget}";
        target.Sprite = missionContainer.MissionCurrentTargetSprite;
        // A reward of another kind would not be seen here; it needs its own text and pair.
        foreach (var (kind, text) in (ReadOnlySpan<(ETypeResource, Text)>)[
            (ETypeResource.Coin, textAmountCoin), (ETypeResource.Star, textAmountStar),
            (ETypeResource.Bomb, textAmountBomb), (ETypeResource.Shield, textAmountShield)])
        {
            var amount = ItemRewardPackage.Sum(data.ItemRewards, kind);
            text.SceneObject.SetActive(amount > 0 && !data.IsGetReward);
            text.Value = $"+{amount}";
        }
    }
}
