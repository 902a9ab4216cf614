namespace Orvane.UI;

/// A transition as a shared asset. Each screen plays a copy of its own, so that several can move at once.
public abstract class UITransitionAnimationSO : DataAsset, ITransitionAnimation
{
    public UIRect TargetRect { get; private set; }
    public UIRect? PartnerRect { get; private set; }

    public abstract float Duration { get; }
    public abstract void SetTime(float time);

    /// The rectangle is known now.
    public abstract void Setup();

    void ITransitionAnimation.SetPartner(UIRect? partner) => PartnerRect = partner;

    void ITransitionAnimation.Setup(UIRect rect)
    {
        TargetRect = rect;
        Setup();
        SetTime(0);
    }

    /// Lighter than a copy in the store of assets, which would keep it until the game ends.
    internal UITransitionAnimationSO ForOneUse() => (UITransitionAnimationSO)MemberwiseClone();
}
