namespace Orvane.UI;

/// Leads into the next room, or to the village that follows the last. Who closes it stays where he is.
public class NewAreaPopup : Popup<NewAreaView>;

public class NewAreaView : View
{
    [Designer] Image icon;
    [Designer] LocaleTextComponent heading, title, textOpen;
    [Designer] LocaleText newVillageText, buildText;
    [Designer] Button buttonOpen;
    [Designer] DecorContainer decorContainer;
    [Designer] AfterRooms afterRooms;
    [Designer] Home home;
    [Designer] string popupAreaTask = "AreaTaskPopup";

    public override Task Initialize()
    {
        if (afterRooms.Village is { } village)
        {
            (icon.Sprite, title.Variable) = (village.Picture, village.VillageName);
            (heading.Variable, textOpen.Variable) = (newVillageText, buildText);
            buttonOpen.OnClick.Add(() => Leave(afterRooms.Go));
        }
        else
        {
            (icon.Sprite, title.Variable) = (decorContainer.NextRoomData.icon, decorContainer.NextRoomData.Title);
            buttonOpen.OnClick.Add(() => Leave(EnterRoom));
        }
        return Task.CompletedTask;
    }

    void EnterRoom()
    {
        decorContainer.GoToNextRoom();
        home.Show(popupAreaTask);
    }

    /// Home does it as soon as this popup has gone.
    void Leave(Action next)
    {
        next();
        CloseByPlayer();
    }
}
