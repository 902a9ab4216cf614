namespace Orvane.UI;

/// Leads from the profile to a feature whose button hangs at home only now and then, and looks like that.
public class ProfileDoor : GameComponent
{
    /// As home knows it.
    [Designer] string place;
    [Designer] Image picture;
    [Designer] Text title;
    [Designer] SceneObject badge;
    [Designer] Home home;

    protected override void OnCreated()
    {
        SceneObject.SetActive(home.IsOpen(place));
        if (home.Scene?.Find(place) is not { } entry) return;
        if (entry.Picture is { } known) picture.Sprite = known;
        title.Value = entry.Title;
        badge.SetActive(entry.GetComponent<GoesWhenTaken>() is { CallsPlayer: true });
        Need<Button>().OnClick.Add(() => home.Show(place));       // as soon as the profile has gone
    }
}
