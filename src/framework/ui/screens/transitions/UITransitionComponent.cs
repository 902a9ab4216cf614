namespace Orvane.UI;

/// A transition that belongs to one screen and may use its parts.
public abstract class UITransitionComponent : GameComponent, ITransitionAnimation
{
    public UIRect TargetRect { get; private set; }
    public UIRect? PartnerRect { get; private set; }

    public abstract float Duration { get; }

    /// The rectangle is known now.
    public abstract void Setup();
    public abstract void SetTime(float time);

    void ITransitionAnimation.SetPartner(UIRect? partner) => PartnerRect = partner;

    void ITransitionAnimation.Setup(UIRect rect)
    {
        TargetRect = rect;
        Setup();
        SetTime(0);
    }
}
