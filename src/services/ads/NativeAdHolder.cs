namespace Orvane.Monetization;

/// A place in a screen for an advertisement of the network in use. Something that opens over it hides it on one channel
/// and brings it back on the other; whenever there is none, its placeholder is seen.
public class NativeAdHolder : GameComponent
{
    [Designer] string placement;
    [Designer] Transform place;
    [Designer] SceneObject? placeholder;
    [Designer] ScriptableEventNoParam disableEvent, enableEvent;

    SceneObject? card;

    protected override void OnEnabled()
    {
        Listen(disableEvent, Hide);
        Listen(enableEvent, Show);
        After(0, Show);                          // by then everything else on the screen knows what it can do
    }

    protected override void OnDisabled()
    {
        card.Alive()?.Destroy();
        card = null;
    }

    void Show()
    {
        if (card == null && AdStatic.HasAds && !AdStatic.IsRemoveAd) card = Make();
        SetShown(!AdStatic.IsRemoveAd);
    }

    void Hide() => SetShown(false);

    void SetShown(bool isShown)
    {
        card.Alive()?.SetActive(isShown);
        placeholder.Alive()?.SetActive(!isShown || card == null);
    }

    SceneObject? Make()
    {
        var network = OutsideServices.Ads;
        try { return network.MakeCard(placement, place); }
        catch (Exception failure)
        {
            Log.Failure(failure, this, $"the card of {network.Name}");
            return null;
        }
    }
}
