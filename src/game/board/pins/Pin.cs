namespace Lavafall;

/// A bar that the player pulls out of the board. The finger selects it, and asks it to move in every frame in which it
/// rests on it.
public abstract class Pin : GameComponent, IMove
{
    const float SecondsToConfess = 1.2f;
    const int Blushes = 3;

    static readonly Color blushing = new(1, 0.3f, 0.3f);

    /// The visible part, which moves.
    [Designer] protected SceneObject model;
    /// Units a second.
    [Designer] protected float speed = 10;
    [Designer] RigidBody? rig;
    [Designer] SpriteRenderer? sr;
    /// Seen while the pointer is on it.
    [Designer] SceneObject? halo;
    /// Where the skins are that players give their pins.
    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] ScriptableEventInt pinCheckMoveEvent;

    public bool isSellected { get; private set; }

    /// On its way out or back.
    public bool IsMove { get; protected set; }
    public virtual bool IsLeft => true;
    public bool IsOpen => IsLeft && !IsMove;
    public virtual Grip Grip => Grip.Pull;
    public virtual bool? Side => null;
    public virtual SceneObject Target => SceneObject;
    public RigidBody? Rig => rig.Alive() ?? model.GetComponent<RigidBody>();
    public SpriteRenderer? SR => sr.Alive() ?? model.GetComponent<SpriteRenderer>();

    /// Its number on the board, from 1.
    public int Order { get; private set; }

    public void SetOrder(int order) => Order = order;
    public void Select() => isSellected = true;
    public void UnSelect() => isSellected = false;
    public void Shine(bool on) => halo.Alive()?.SetActive(on);

    /// A request to pull. Every kind of pin goes its own way, wherever the finger is.
    public abstract void Move(Vector3 position);

    public virtual bool Do(Vector2 finger)
    {
        Select();
        Move(new(finger, 0));
        return false;
    }

    public virtual void LetGo() => UnSelect();

    /// The player has moved it. Only here this is told, to each in the words that he knows.
    protected virtual void Tell()
    {
        userStartPlayEvent.Raise();
        pinCheckMoveEvent.Raise(Order);
        Spectacle.Sound(model.Transform.Position2D);
    }

    /// It is stuck, and says so.
    protected void Rattle() => Tween.ShakePosition(model.Transform, new(0.12f, 0.07f, 0), 0.35f);

    /// Somebody has flown against it. Only its picture shakes: it holds what lies on it.
    internal void Tremble()
    {
        if (SR is { } look) Tween.ShakePosition(look.Transform, new(0.14f, 0.1f, 0), 0.4f);
    }

    /// It holds another one: this is what has to go first.
    internal void Confess()
    {
        Tween.ShakePosition(model.Transform, new(0.3f, 0.18f, 0), SecondsToConfess);
        Tween.Custom(0, Blushes, (SecondsToConfess, Ease.Linear), now => Blush((1 - MathF.Cos(now * MathF.Tau)) / 2), this);
    }

    void Blush(float share)
    {
        // A slider has no picture of its own, but is made of several.
        foreach (var look in SR is { } one ? [one] : model.GetComponentsInChildren<SpriteRenderer>())
            if (look.SceneObject != halo) look.Color = Color.Lerp(Color.White, blushing, share) with { A = look.Color.A };
    }

    protected override void OnCreated()
    {
        if (Dressed is { } look && outfitContainer.Worn(OutfitType.Pin)?.Value is { skinSprite: { } skin, IsOwnLook: false })
            look.Sprite = skin;
    }

    /// What the player's pin skin is put on.
    protected virtual SpriteRenderer? Dressed => SR;
}
