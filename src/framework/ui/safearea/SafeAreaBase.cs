using Lavafall.Engine;

namespace Orvane.UI;

/// Hangs its object in the parent by the screen's safe area: once, when it starts. With a RuntimeSafeAreaUpdater
/// beside it, it follows each change.
public abstract class SafeAreaBase : EngineComponent, ISafeAreaUpdatable
{
    protected UIRect RectT => (UIRect)Transform;

    protected override void WhenStarted() => UpdateRect();

    /// A point in the middle of the parent.
    public virtual void ResetRect()
    {
        Stretch(new(0.5f), new(0.5f));
        RectT.Pivot = new(0.5f);
        (RectT.EulerAngles, RectT.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    public void UpdateRect() => UpdateRect(Screen.SafeArea, Screen.Width, Screen.Height);

    public abstract void UpdateRect(Rect safeArea, int width, int height);

    protected static bool IsWholeScreen(Rect safeArea, int width, int height) =>
        Math.Approximately(safeArea.Width, width) && Math.Approximately(safeArea.Height, height);

    /// Exactly between two points of the parent.
    protected void Stretch(Vector2 min, Vector2 max)
    {
        RectT.SetAnchors(min, max);
        RectT.AnchoredPosition = RectT.SizeDelta = Vector2.Zero;
    }
}
