namespace Orvane.UI;

public class AvatarPopup : Popup<AvatarView>;

/// All portraits, to choose one that stands for the player.
public class AvatarView : View
{
    /// How far the hint rises while it can be read.
    const float HintWay = 30;

    [Designer] AvatarContainer avatarContainer;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] Transform contentTransform;
    [Designer] SceneObject avatarItemPrefab;
    [Designer] Text textName;
    [Designer] Image frame, render;
    [Designer] Button buttonClose;
    [Designer] ScriptableEventInt clickAvatarItemEvent;
    [Designer] LocaleTextComponent _lockDescreption;
    [Designer] float _timeShowLockDescreption = 0.5f;

    int LevelsPassed => CommonUtil.LevelNumber(levelCurrentIndex) - 1;

    public override Task Initialize()
    {
        if (AvatarContainer.ChosenId == "") AvatarContainer.Choose(avatarContainer.ListAvatar[0]);
        textName.Value = Text.Plain(UserData.GetCurrentName());
        foreach (var avatar in avatarContainer.ListAvatar)
            avatarItemPrefab.Copy(contentTransform).GetComponent<AvatarItem>()!
                .Init(avatar, avatar.IsUnlock && LevelsPassed >= avatar.levelUnlock);
        Listen(clickAvatarItemEvent, SetupAvatar);
        buttonClose.OnClick.Add(CloseByPlayer);
        _lockDescreption.SceneObject.SetActive(false);
        SetupAvatar(0);
        return Task.CompletedTask;
    }

    void SetupAvatar(int levelUnlock)
    {
        var chosen = avatarContainer.AvatarCurrentUnit;
        (frame.Sprite, render.Sprite) = (chosen.frame, chosen.icon);
        if (LevelsPassed < levelUnlock && !_lockDescreption.SceneObject.ActiveSelf) ShowHint(levelUnlock);
    }

    void ShowHint(int level)
    {
        var (hint, rest) = (_lockDescreption.Transform, _lockDescreption.Transform.LocalPosition);
        _lockDescreption.UpdateArgs($"{level}");
        hint.SceneObject.SetActive(true);
        hint.LocalPosition = rest - new Vector3(0, HintWay / 2, 0);
        Tween.LocalPosition(hint, rest + new Vector3(0, HintWay / 2, 0), _timeShowLockDescreption).OnComplete(() =>
        {
            hint.SceneObject.SetActive(false);
            hint.LocalPosition = rest;
        });
    }
}
