namespace Orvane.SceneFlow;

/// One day in the week of gifts.
public class DayComponent : GameComponent
{
    [Designer] LocaleTextComponent textDayVariable;
    [Designer] Text textValueReward;
    [Designer] SceneObject claimedObject;
    [Designer] Image imageBackground, imageIconReward;
    [Designer] Sprite backgroundNormal, backgroundCurrent, backgroundClaimed;
    [Designer] Graphic glowFxImage;

    public void Init(DailyRewardVariable day, int number, Sprite picture, int coins, bool isHighlighted)
    {
        var isClaimed = day.IsClaimed();
        textDayVariable.UpdateArgs($"{number}");
        textValueReward.Value = coins > 0 ? $"+{coins}" : "";
        imageIconReward.Sprite = picture;
        claimedObject.SetActive(isClaimed);
        textValueReward.SceneObject.SetActive(!isClaimed);
        imageIconReward.SceneObject.SetActive(!isClaimed);
        imageBackground.Sprite = isClaimed ? backgroundClaimed : isHighlighted ? backgroundCurrent : backgroundNormal;
        glowFxImage.SceneObject.SetActive(isHighlighted && !isClaimed);
    }
}
