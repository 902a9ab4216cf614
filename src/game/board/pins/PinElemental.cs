namespace Lavafall;

/// A pin that burns or is frozen, and can't be pulled before enough of the opposite element has reached it. Until then
/// all its parts carry its tag, "PinFire" or "PinIce".
public abstract class PinElemental : PinNormal, IBomber, IThing
{
    const string NoTag = "Untagged";
    const float AboveThePin = 0.3f, SecondsOfWish = 1.6f;

    /// The contacts of the part that elements hit.
    [Designer] CollisionComponent mainCollision;
    [Designer] ParticleSystem fxElemental;
    [Designer] SceneObject glow;
    [Designer] float maxCollisionQuantity = 40;
    /// The ordinary pin that shows when flames or frost have faded. That of a fire pin is red-hot until it can be pulled.
    [Designer] SpriteRenderer? normalModel;
    /// Shows what it needs to a finger that pulls in vain.
    [Designer] SceneObject? wish;
    /// What flies from it when a blast breaks it.
    [Designer] ParticleSystem? pieces;
    /// What rises and drips from it as it becomes an ordinary pin.
    [Designer] ParticleSystem? vapour;
    /// A part elsewhere that belongs to the pin.
    [Designer] SceneObject? boxHead;

    float currentCollisionQuantity, nextRefusal;
    Vector2 usualSize;
    Tween fading, hiding;
    Settling settling;

    /// It has become an ordinary pin.
    public bool CanMove { get; set; }
    public override bool IsLeft => CanMove;
    public virtual SceneObject GameObj => SceneObject;

    public override void Move(Vector3 position)
    {
        if (CanMove) base.Move(position);
        else if (Time.Now >= nextRefusal)
        {
            nextRefusal = Time.Now + timeNextPlayWait;
            Play(soundStuckPin);
            FluidAssets.Shared.Hiss();
            Rattle();
            ShowWish();
        }
    }

    /// A blast takes it. For a moment its pictures are left, without the ordinary pin below flames or frost.
    public virtual void Explode()
    {
        var rest = new SceneObject("rest", Transform.Parent);
        (rest.Transform.LocalPosition, rest.Transform.LocalEulerAngles, rest.Transform.LocalScale) = (Transform.LocalPosition, Transform.LocalEulerAngles, Transform.LocalScale);
        foreach (var part in SceneObject.GetComponentsInChildren<SpriteRenderer>())
            if (CanMove || part != normalModel) part.SceneObject.Copy(rest.Transform);
        rest.FadeAway();
        if (!CanMove && pieces.Alive() is { } broken)
        {
            broken.Transform.SetParent(Transform.Parent);
            broken.SceneObject.SetActive(true);
        }
        SceneObject.SetActive(false);
    }
    public virtual void Vibrate(Vector3 center, float force) { }

    /// Called for everything that touches the pin.
    protected virtual void OnBodyCollisionEnterEvent(Contact contact)
    {
        if (CanMove) return;
        if (contact.SceneObject.GetComponent<IFluid>() != null)
        {
            if (FluidAssets.Shared.IsSilent) FluidAssets.Shared.Hiss();
        }
        else if (settling.IsOver) Play(soundStuckPin);
        Rules.Of(Kind).Follow(this, contact.SceneObject, contact.Point);
    }

    private protected abstract Kind Kind { get; }
    Kind IThing.Is => CanMove ? Kind.Nothing : Kind;

    internal void CountHit(int worth)
    {
        currentCollisionQuantity += worth;
        Transfer();
    }

    /// Shows how much of the element is left, and plainly that there is some. When none is, the pin can be pulled.
    protected virtual void Transfer()
    {
        var done = Math.Min(currentCollisionQuantity / maxCollisionQuantity, 1);
        fxElemental.StartSize = usualSize * new Vector2(1 - done * 2 / 3, 1 - done / 2);
        if (done >= 1 && !CanMove) BecomeOrdinary();
        if (SR is not { } look) return;
        fading.Stop();
        fading = Tween.Alpha(look, CanMove ? 0 : 1 - done / 3, (0.5f, Ease.InOutQuad));
    }

    protected override SpriteRenderer? Dressed => normalModel.Alive();

    protected override void OnCreated()
    {
        base.OnCreated();
        mainCollision.actionCollisionEnter2D += OnBodyCollisionEnterEvent;
        usualSize = fxElemental.StartSize;
        settling.Begin();
        MarkParts(SceneObject.Tag);
    }

    /// Upright, however the pin lies. Each refusal shows it anew.
    void ShowWish()
    {
        if (wish == null) return;
        wish.SetActive(true);
        wish.Transform.Position = Transform.Position + new Vector3(0, AboveThePin, 0);
        wish.Transform.EulerAngles = default;
        Tween.PunchScale(wish.Transform, new(0.25f));
        hiding.Stop();
        hiding = Tween.Delay(SecondsOfWish, () => wish.SetActive(false), wish);
    }

    void BecomeOrdinary()
    {
        CanMove = true;
        wish.Alive()?.SetActive(false);
        fxElemental.SceneObject.SetActive(false);
        glow.SetActive(false);
        vapour.Alive()?.Play();
        if (normalModel.Alive() is { } metal) metal.Color = Color.White;
        MarkParts(NoTag);
    }

    void MarkParts(string tag)
    {
        if (boxHead != null) Mark(boxHead, tag);
        Mark(SceneObject, tag);
    }

    static void Mark(SceneObject part, string tag)
    {
        (part.Layer, part.Tag) = (BoardLayers.Pin, tag);
        foreach (var child in part.Transform.Children) Mark(child.SceneObject, tag);
    }
}
