/*
 * Brings a pin's picture in over a darkening background and takes it out again. Open sets the
 * start and begins both moves; the button or the timer then leads to Close, which reports back
 * through the given action.
 */
namespace Orvane.SceneFlow;

/// Shows the player which pin he has been given, until he taps or has seen it.
public class RandomPinShow : GameComponent
{
    const float Delay = 0.4f, Shade = 0.95f, TimeToSee = 4;

    [Designer] Image claimRandomPinFadeBackground, claimRandomPinImage;
    [Designer] UIRect claimRandomPinContainer;
    [Designer] Button claimRandomPinButton;
    [Designer] float transitionTime = 0.8f;

    /// <summary>
    /// Set while the pin is open; null tells Close that it has been done.
    /// </summary>
    Action? closed;

    protected override void OnCreated() => claimRandomPinButton.OnClick.Add(Close);

    public void Open(Sprite? pin, Action closed)
    {
        this.closed = closed;
        SceneObject.SetActive(true);
        claimRandomPinImage.Sprite = pin;
        claimRandomPinFadeBackground.Color = Color.Black with { A = 0 };
        claimRandomPinContainer.AnchoredPosition = new(0, Screen.Height);
        // With 0.8 the way in takes 0.56 s after a wait of 0.4 s; TimeToSee counts from Open, so
        // it includes both.
        var how = new TweenOptions(transitionTime * 0.7f) { StartDelay = Delay };
        Tween.AnchoredPositionY(claimRandomPinContainer, 0, how);
        Tween.Alpha(claimRandomPinFadeBackground, Shade, how);
        After(TimeToSee, Close);
    }

    void Close()
    {
        if (closed is not { } then) return;
        closed = null;
        Tween.Alpha(claimRandomPinFadeBackground, 0, transitionTime);
        Tween.AnchoredPositionY(claimRandomPinContainer, Screen.Height * 1.5f, transitionTime)
            .OnComplete(() => SceneObject.SetActive(false));
        // Called as the way out begins, while this object is still active.
        then();
    }
}
