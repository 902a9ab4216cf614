namespace Orvane.UI;

/// Leads from the profile to one of the player's collections, whose button hangs at home only while it has something new.
public class ProfileDoor : GameComponent
{
    /// As home knows it.
    [Designer] string place;
    [Designer] Home home;

    protected override void OnCreated()
    {
        SceneObject.SetActive(home.IsOpen(place));
        Need<Button>().OnClick.Add(() => home.Show(place));       // as soon as the profile has gone
    }
}
