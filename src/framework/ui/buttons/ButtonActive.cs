namespace Orvane.SceneFlow;

/// A button with one look for when it can be used and one for when it can't.
public class ButtonActive : GameComponent
{
    [Designer] SceneObject active;
    [Designer] SceneObject deactive;

    public void Active() => UpdateView(true);
    public void Deactive() => UpdateView(false);

    public void UpdateView(bool isActive)
    {
        active.SetActive(isActive);
        deactive.SetActive(!isActive);
    }
}
