/*
 * Shows one day as claimed, current or still to come. DailyRewardPanel hands everything in through
 * Init at each Refresh, and only the claimed mark is read from the day itself.
 */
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

    /// A thing that comes without coins takes the place of their number, too.
    [Designer] float heightAlone = -22, sizeAlone = 1.35f;

    Vector2 place;

    /// <summary>
    /// The designed place of the picture, kept because Init moves it for a gift without coins and
    /// must find the way back.
    /// </summary>
    protected override void OnCreated() => place = ((UIRect)imageIconReward.Transform).AnchoredPosition;

    public void Init(DailyRewardVariable day, int number, Sprite picture, int coins, bool isHighlighted)
    {
        // Saved state, so DailyRewards.MarkDays has to run before Init.
        var isClaimed = day.IsClaimed();
        textDayVariable.UpdateArgs($"{number}");
        textValueReward.Value = coins > 0 ? $"+{coins}" : "";
        imageIconReward.Sprite = picture;
        ((UIRect)imageIconReward.Transform).AnchoredPosition = coins > 0 ? place : place with { Y = heightAlone };
        imageIconReward.Transform.SetScale(coins > 0 ? 1 : sizeAlone);
        claimedObject.SetActive(isClaimed);
        textValueReward.SceneObject.SetActive(!isClaimed);
        imageIconReward.SceneObject.SetActive(!isClaimed);
        // Claimed goes before highlighted: today's day stays highlighted after its claim, but
        // looks claimed and loses its glow.
        imageBackground.Sprite = isClaimed ? backgroundClaimed : isHighlighted ? backgroundCurrent : backgroundNormal;
        glowFxImage.SceneObject.SetActive(isHighlighted && !isClaimed);
    }
}
