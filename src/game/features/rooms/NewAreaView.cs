namespace Orvane.UI;

/// Leads into the next room. Who closes it stays in the old one.
public class NewAreaPopup : Popup<NewAreaView>;

public class NewAreaView : View
{
    [Designer] Image icon;
    [Designer] LocaleTextComponent title;
    [Designer] Button buttonOpen;
    [Designer] DecorContainer decorContainer;
    [Designer] Home home;
    [Designer] string popupAreaTask = "AreaTaskPopup";

    public override Task Initialize()
    {
        var room = decorContainer.NextRoomData;
        (icon.Sprite, title.Variable) = (room.icon, room.Title);
        buttonOpen.OnClick.Add(Open);
        return Task.CompletedTask;
    }

    void Open()
    {
        decorContainer.GoToNextRoom();
        home.Show(popupAreaTask);
        CloseByPlayer();
    }
}
