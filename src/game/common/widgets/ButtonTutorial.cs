namespace Orvane.SceneFlow;

/// Dims the screen but for one thing, and points with a hand at the button that the player shall tap; a line says what for.
/// The next tap ends it, wherever it lands, and does what it means there.
public class ButtonTutorial : GameComponent
{
    [Designer] SceneObject background;
    [Designer] Transform hand;
    [Designer] LocaleTextComponent line;

    /// From the button, in world units.
    [Designer] Vector3 defaultOffset = new(0.3f, -0.5f, 0);

    /// Of the hand from the middle of the screen.
    static readonly Vector3 farthest = new((Screen.Width / 2 - HalfHand) / Screen.UnitsPerWorldUnit,
        (Screen.Height / 2 - HalfHand) / Screen.UnitsPerWorldUnit, 100);

    const int HalfHand = 95;

    Button? button;
    Canvas? highlight;

    public bool IsShown => button != null;

    protected override void OnCreated()
    {
        background.SetActive(false);
        hand.SceneObject.SetActive(false);
    }

    /// `highlighted` is raised over the dimmed screen: the button, or what it lies in. Without an offset the hand
    /// stands where it usually does. Nothing happens for a button that can't be tapped: the player would be caught.
    public void ShowButtonTutorial(Button button, SceneObject highlighted, LocaleText words, Vector3 handOffset = default)
    {
        Hide();
        if (!button.IsInteractable) return;
        this.button = button;
        highlight = highlighted.AddComponent<Canvas>();
        (highlight.OverrideSorting, highlight.SortingLayer, highlight.SortingOrder) =
            (true, Canvas.OverlayLayer, 1);
        button.OnClick.Add(Hide);
        line.Variable = words;
        background.Come();
        hand.SceneObject.Come();
        // At the right edge it would cover the button, and points from the other side.
        var (at, offset) = (button.Transform.Position, handOffset == default ? defaultOffset : handOffset);
        var side = at.X + offset.X > farthest.X ? -1 : 1;
        hand.LocalScale = new(side, 1, 1);
        hand.Position = Vector3.Clamp(at + offset with { X = side * offset.X }, -farthest, farthest);
    }

    public void Hide()
    {
        button.Alive()?.OnClick.Remove(Hide);
        highlight.Alive()?.DestroyNow();
        if (button is null) return;
        (button, highlight) = (null, null);
        background.Go();
        hand.SceneObject.Go();
    }

    /// A button that is gone or hidden takes the guide with it, and so does a popup that opens meanwhile.
    protected override void Tick()
    {
        if (button is null) return;
        var isTapElsewhere = Pointer.WentDown && Pointer.InterfaceAt(Pointer.Position)?.GetComponentInParent<Button>() != button;
        if (isTapElsewhere || button.Alive() is not { IsActiveAndEnabled: true } || PopupContainer.Main.Popups.Count > 0) Hide();
    }
}
