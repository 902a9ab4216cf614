/*
 * Builds an item for each avatar and keeps its own portrait in step with the choice. The items
 * save that choice; their click event only makes ShowChosen read it again.
 */
namespace Orvane.UI;

public class AvatarPopup : Popup<AvatarView>;

/// All portraits, to choose one that stands for the player.
public class AvatarView : View
{
    [Designer] AvatarContainer avatarContainer;
    [Designer] Transform contentTransform;
    [Designer] SceneObject avatarItemPrefab;
    [Designer] Text textName;
    [Designer] Image frame, render;
    [Designer] ScriptableEventInt clickAvatarItemEvent;

    public override Task Initialize()
    {
        // Saved before the items are made, since they find the selected one by ChosenId alone.
        if (AvatarContainer.ChosenId == "") AvatarContainer.Choose(avatarContainer.ListAvatar[0]);
        textName.Value = Text.Plain(UserData.GetCurrentName());
        foreach (var avatar in avatarContainer.ListAvatar)
            avatarItemPrefab.Copy(contentTransform).GetComponent<AvatarItem>()!
                .Init(avatar, avatarContainer.IsOpen(avatar), avatarContainer.IsNew(avatar));
        // Only after the loop: once the levels passed are saved, IsNew is false for each avatar.
        avatarContainer.MarkSeen();
        Listen(clickAvatarItemEvent, _ => ShowChosen());
        ShowChosen();
        return Task.CompletedTask;
    }

    void ShowChosen()
    {
        var chosen = avatarContainer.AvatarCurrentUnit;
        (frame.Sprite, render.Sprite) = (chosen.frame, chosen.icon);
    }
}
