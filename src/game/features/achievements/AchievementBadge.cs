namespace Orvane.UI;

/// A badge that is there while a reward waits behind its button, until that has been pressed.
public class NotiIconAchievement : GameComponent
{
    [Designer] Button buttonClick;
    [Designer] AchievementContainer achievementContainer;

    protected override void OnStarted()
    {
        if (achievementContainer.IsHaveAchievementComplete && buttonClick.Interactable) buttonClick.OnClick.Add(Hide);
        else Hide();
    }

    void Hide() => SceneObject.SetActive(false);
}
