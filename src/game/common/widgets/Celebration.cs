namespace Orvane.UI;

/// Over something that the player has completed. It stays to be admired, and goes by itself; a tap is quicker.
public class Celebration : GameComponent
{
    /// Whoever has bought the last piece with quick taps shall see it, too.
    const float TimeUntilTap = 1, TimeToAdmire = 5;

    [Designer] Button buttonTap;
    [Designer] SceneObject hint;

    Action? admired;

    protected override void OnCreated() => buttonTap.OnClick.Add(GoOn);

    public void Begin(Action admired)
    {
        this.admired = admired;
        SceneObject.SetActive(true);
        After(TimeUntilTap, () => hint.SetActive(true));
        After(TimeToAdmire, GoOn);
    }

    void GoOn()
    {
        if (!hint.ActiveSelf) return;
        hint.SetActive(false);
        admired?.Invoke();
    }
}
