/*
 * Fills a copy of the portrait prefab and handles its tap. Init sets the look once and subscribes
 * to the click event; a tap saves the choice if the portrait is open, then raises that event, on
 * which the items compare themselves with ChosenId again.
 */
namespace Orvane.UI;

/// A portrait to choose. A locked one is dimmed and tells how it can be had.
public class AvatarItem : GameComponent
{
    [Designer] ScriptableEventInt clickAvatarItemEvent;
    [Designer] Image frame, render;
    [Designer] Color colorWhenLock;
    [Designer] SceneObject select, lockObject, noti;
    [Designer] Button clickButton;
    [Designer] LocaleText afterLevelText, albumText;
    [Designer] ScriptableTrackingFirebaseThreeParam costCenterButtonClickTracking;

    AvatarUnit data;
    bool _isUnlock;

    public void Init(AvatarUnit data, bool isUnlock, bool isNew)
    {
        (this.data, _isUnlock) = (data, isUnlock);
        (frame.Sprite, render.Sprite) = (data.frame, data.icon);
        frame.Color = render.Color = isUnlock ? Color.White : colorWhenLock;
        lockObject.SetActive(!isUnlock);
        noti.SetActive(isNew);
        clickButton.OnClick.Add(Click);
        Listen(clickAvatarItemEvent, _ => CheckSelect());
        CheckSelect();
    }

    void CheckSelect() => select.SetActive(_isUnlock && data.Guid == AvatarContainer.ChosenId);

    void Click()
    {
        // Locked has two causes: if IsUnlock is still true, levels are missing and the bubble
        // names levelUnlock; otherwise the album text answers.
        if (_isUnlock) AvatarContainer.Choose(data);
        else AnswerBubble.Say(Transform, data.IsUnlock ? afterLevelText.Fill($"{data.levelUnlock}") : albumText.Value!);
        clickAvatarItemEvent.Raise(data.levelUnlock);
        costCenterButtonClickTracking.Track("setting", "account", "button_choose_avatar");
    }
}
