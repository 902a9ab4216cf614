namespace Orvane.UI;

/// Keeps a button of the menu locked until the player has reached its level. Decided once, when the menu appears.
public class LockIconMenuButton : GameComponent, ILevelLock
{
    [Designer] Button buttonLock;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] SceneObject lockIcon;

    /// The first level number, as the player sees it, at which the button works.
    [Designer] int levelUnlock = 12;

    public int LevelUnlock => levelUnlock;

    /// Hidden while locked.
    [Designer] SceneObject? objectDeactive;
    [Designer] LocaleTextComponent textLock;
    [Designer] LocaleText opensAtText;

    /// The feature's name in the statistics, which are told when the player first finds it open.
    [Designer] string popupName = "";

    protected override void OnCreated()
    {
        var isLocked = CommonUtil.LevelNumber(levelCurrentIndex) < levelUnlock;
        lockIcon.SetActive(isLocked);
        if (isLocked)
        {
            textLock.UpdateArgs($"{levelUnlock}");
            buttonLock.Interactable = false;
            if (buttonLock is UIButton tapped) tapped.OnRefused.Add(SayWhen);
            objectDeactive.Alive()?.SetActive(false);
        }
        else if (popupName != "" && !Data.Load("is_first_show" + popupName, false))
        {
            Data.Save("is_first_show" + popupName, true);
            TrackingUtil.TrackFeatureFirstShow(popupName);
        }
    }

    void SayWhen()
    {
        Tween.PunchScale(lockIcon.Transform, new(0.4f));
        AnswerBubble.Say(lockIcon.Transform, opensAtText.Fill($"{levelUnlock}"));
    }
}
