/*
 * Fills the popup with the unseen poster for the coming level and marks it as seen. Two events go
 * out on opening and their counterparts after closing, so listeners can hide and show their parts
 * around it.
 */
namespace Orvane.UI;

/// The poster of a special enemy, before the player meets him. Goal and king wait until it is put away.
public class WantedPopup : Popup<WantedView>;

public class WantedView : View, IExplains
{
    [Designer] WantedContainer wantedContainer;
    [Designer] Image picture;
    [Designer] LocaleTextComponent title;
    [Designer] Button confirm;

    public Button GotItButton => confirm;

    public override Task Initialize()
    {
        confirm.OnClick.Add(CloseByPlayer);
        EventDispatcher.Dispatch(EventDispatcherName.OnShowWantedPopup);
        EventDispatcher.Dispatch(EventDispatcherName.OnHideLevelType);
        // The events above are out by now, so closing stays their counterpart even without a
        // poster.
        if (wantedContainer.GetWantedUnitDataInLevel() is not { } poster) return Task.CompletedTask;
        picture.Sprite = poster.Picture;
        title.Variable = poster.TextName;
        // Only after the lookup, which skips posters already shown.
        poster.IsShow = true;
        return Task.CompletedTask;
    }

    public override void CloseByPlayer()
    {
        PlaySoundClose();
        ClosePopup(() =>
        {
            EventDispatcher.Dispatch(EventDispatcherName.OnHideWantedPopup);
            EventDispatcher.Dispatch(EventDispatcherName.OnShowLevelType);
        });
    }
}
