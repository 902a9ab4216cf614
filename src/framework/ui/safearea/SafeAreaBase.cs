namespace Orvane.UI;

/// Hangs its object in the parent by the screen's safe area: once, when it starts. With a RuntimeSafeAreaUpdater
/// beside it, it follows each change.
public abstract class SafeAreaBase : GameComponent, ISafeAreaUpdatable
{
    protected UIRect RectT => (UIRect)Transform;

    protected override void OnStarted() => UpdateRect();

    /// A point in the middle of the parent.
    public virtual void ResetRect()
    {
        Stretch(new(0.5f), new(0.5f));
        RectT.Pivot = new(0.5f);
        (RectT.EulerAngles, RectT.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    public void UpdateRect() => UpdateRect(Screen.SafeArea, Screen.Width, Screen.Height);

    public void UpdateRect(Rect safeArea, int width, int height)
    {
        var screen = new Vector2(width, height);
        if (Math.Approximately(safeArea.Width, width) && Math.Approximately(safeArea.Height, height)) ResetRect();
        else Place(safeArea.Min / screen, safeArea.Max / screen);
    }

    /// Gets the corners of the safe area as parts of the screen, from (0, 0) to (1, 1).
    protected abstract void Place(Vector2 min, Vector2 max);

    /// Exactly between two points of the parent.
    protected void Stretch(Vector2 min, Vector2 max)
    {
        RectT.SetAnchors(min, max);
        RectT.AnchoredPosition = RectT.SizeDelta = Vector2.Zero;
    }
}
