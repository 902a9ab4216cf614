/*
 * Two small panels which their own buttons close: a bubble that slides up to its resting place,
 * and an information panel.
 */
namespace Orvane.SceneFlow;

/// Rises when the player taps a locked village, and names the one to complete first.
public class VillageLockBubble : GameComponent
{
    const float Way = 30;

    [Designer] LocaleTextComponent lockUnlockPreviousLand;
    [Designer] Button buttonCloseDescriptionLock;
    [Designer] float timeShowLockDescreption = 0.5f;

    float restingHeight;
    Tween rise;

    UIRect Rect => (UIRect)Transform;

    protected override void OnCreated()
    {
        // Read once, before `Show` moves the bubble; read from a lowered bubble, it would sink
        // further each time.
        restingHeight = Rect.AnchoredPosition.Y;
        buttonCloseDescriptionLock.OnClick.Add(() => SceneObject.SetActive(false));
    }

    public void Show(LocaleText previousVillage)
    {
        // A tap during the rise changes nothing, not even the name. Afterwards, a tap on another
        // village starts the rise again with the new one.
        if (rise.IsAlive) return;
        SceneObject.SetActive(true);
        lockUnlockPreviousLand.UpdateArgs(previousVillage.Value ?? "");
        Rect.AnchoredPosition = new(Rect.AnchoredPosition.X, restingHeight - Way);
        rise = Tween.AnchoredPositionY(Rect, restingHeight, timeShowLockDescreption);
    }
}

/// What the kingdom is about.
public class MenuKingdomInfo : GameComponent
{
    [Designer] Button buttonClose1, buttonClose2;

    protected override void OnStarted()
    {
        buttonClose1.OnClick.Add(Close);
        buttonClose2.OnClick.Add(Close);
    }

    public void Close() => SceneObject.SetActive(false);
}
