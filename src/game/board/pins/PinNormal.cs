namespace Lavafall;

/// Slides out to the side of its knob and is gone. When it runs into another pin on its way, it slides back, at half
/// the speed, and can be pulled again.
public class PinNormal : Pin
{
    [Designer] protected float disMax = 20;
    [Designer] EStickMoveType stickMoveType;
    [Designer] CollisionComponent collision;
    [Designer] IntVariable pinKeyMoveCount;
    [Designer] ScriptableEventNoParam pinKeyMoveEvent;
    /// The same for the pins that the policeman waits for, and those of the explorer who looks for holy water.
    [Designer] IntVariable pinMoveFindWeaponPulledCount;
    [Designer] ScriptableEventNoParam pinMoveFindWeaponPulledEvent;
    [Designer] IntVariable pinMoveFindHolyWaterPulledCount;
    [Designer] ScriptableEventNoParam pinMoveFindHolyWaterPulledEvent;
    /// Seconds in which a second pull is not heard.
    [Designer] protected float timeNextPlayWait = 0.75f;
    [Designer] protected ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio? soundClickPin;
    [Designer] protected Audio? soundStuckPin;
    /// Plays when it sets off.
    [Designer] ParticleSystem? shine;

    /// In which it fades: a wide window shows the end of its way.
    const float LastPart = 0.35f;
    const float RadiusOfKnob = 0.4f;

    const float SecondsToResist = 0.22f, Press = 0.2f, ShareOfPress = 0.45f;

    /// So far it moves when another pin holds it. Nobody sees past it then, and no drop gets through.
    const float Nudge = 0.1f;

    readonly WayOut wayOut = new();
    Vector3 posDefault;
    float nextClick;
    Tween tweenMove, fading;

    /// A pin has been pulled, any pin.
    public static event Action? pinPulledEvent;

    public Action<PinNormal>? ActionMoveCompleted;
    public Action<PinNormal>? ActionClick;

    public EStickMoveType StickMoveType => stickMoveType;

    /// Where the heroes who wait for this kind look for it.
    (IntVariable? count, ScriptableEventNoParam? moved) Awaited => stickMoveType switch
    {
        EStickMoveType.STICK_PLAYER_MOVE => (pinKeyMoveCount, pinKeyMoveEvent),
        EStickMoveType.STICK_MOVE_FIND_WEAPON => (pinMoveFindWeaponPulledCount, pinMoveFindWeaponPulledEvent),
        EStickMoveType.STICK_MOVE_FIND_HOLY_WATER => (pinMoveFindHolyWaterPulledCount, pinMoveFindHolyWaterPulledEvent),
        _ => default,
    };

    /// The way out, also on a mirrored board.
    Vector3 ToKnob => Vector2.Normalize(Vector2.TransformNormal(-Vector2.UnitX, model.Transform.ToWorld)).ToVector3();

    /// Out, for good.
    public bool IsMoved { get; private set; }

    public override void Move(Vector3 position)
    {
        if (IsMoved || Time.Now < nextClick) return;
        nextClick = Time.Now + timeNextPlayWait;
        if (IsMove) return;
        IsMove = true;
        Tell();
        Play(soundClickPin);
        if (InTheWay(out var room) is { } other)
            Slide(model.Transform.Position + ToKnob * room, room / speed).OnComplete(() => Bounce(other, room));
        else
        {
            if (collision.GetComponent<Collider>() is { } shaft) Spectacle.Open(shaft.Bounds);
            SlideOut().OnComplete(OnMovePinCompleted);
            Resist();
        }
    }

    /// By itself, and nobody hears of it: the level is over.
    internal void Leave()
    {
        IsMove = true;
        Play(soundClickPin);
        SlideOut();
    }

    Tween SlideOut()
    {
        shine.Alive()?.Play();                  // only when it comes out: one that is held looks different
        if (collision.GetComponent<BoxCollider>() is { } shaft) wayOut.Clear(shaft, ToKnob.XY(), disMax);
        var seconds = disMax / speed;
        Fade(0, new(seconds * LastPart) { StartDelay = seconds * (1 - LastPart) });
        return Slide(model.Transform.Position + ToKnob * disMax, seconds);
    }

    protected override void Tell()
    {
        ActionClick?.Invoke(this);
        base.Tell();
        pinPulledEvent?.Invoke();
    }

    protected virtual void OnMovePinCompleted()
    {
        IsMoved = true;
        ActionMoveCompleted?.Invoke(this);
        Awaited.moved?.Raise();
        SceneObject.SetActive(false);
    }

    protected virtual void OnCollisionEnterEvent(Contact contact)
    {
        if (!IsMove || contact.SceneObject.Layer != BoardLayers.Pin || IsOut) return;
        var other = contact.SceneObject.GetComponentInParent<Pin>();
        // Who pulls one right after another sees both leave.
        if (other is PinNormal { IsMove: true }) return;
        Bounce(other, Vector2.Distance(contact.Point, posDefault.XY()));
    }

    /// The pin that its knob would run into, and how far it is until then. Others may still come into its way.
    Pin? InTheWay(out float room)
    {
        room = 0;
        if (shine == null) return null;
        var (knob, ahead) = (shine.Transform.Position2D, new List<RayHit>());
        Physics.RaycastAll(knob, ToKnob.XY(), disMax, 1 << BoardLayers.Pin, ahead);
        foreach (var hit in ahead)
            if (!hit.Collider.IsTrigger && hit.SceneObject.GetComponentInParent<Pin>() is { IsMove: false } other && other != this)
            {
                room = Math.Clamp(hit.Distance - RadiusOfKnob, 0, Nudge);
                return other;
            }
        return null;
    }

    /// A finger feels it give way: it is pressed in for a moment, and then flies. The real pin is ahead of what one sees.
    void Resist()
    {
        var looks = model.GetComponentsInChildren<SpriteRenderer>();
        Tween.Custom(0, 1, (SecondsToResist, Ease.Linear), at =>
        {
            var late = speed * SecondsToResist * at * (1 - at) + Press * MathF.Sin(MathF.Min(at / ShareOfPress, 1) * MathF.PI);
            foreach (var look in looks) look.Aside = ToKnob.XY() * -late;
        }, this);
    }

    /// Both pins tell what has happened.
    void Bounce(Pin? other, float distance)
    {
        MoveBack(distance);
        Play(soundStuckPin);
        other.Alive()?.Confess();
    }

    /// Nothing that it meets after its whole length is out pushes it back in, such as a pin of the next board.
    bool IsOut => Vector3.Distance(model.Transform.Position, posDefault) > collision.GetComponent<Collider>()!.Bounds.Size.Length();

    protected void Play(Audio? sound) => sfxPlayEvent.Play(sound);

    void MoveBack(float distance)
    {
        if (collision.GetComponent<BoxCollider>() is { } shaft) wayOut.Close(shaft);
        Slide(posDefault, distance / speed * 2).OnComplete(() =>
        {
            IsMove = false;
            Rattle();
        });
        Fade(1, 0.1f);
    }

    void Fade(float to, TweenOptions how)
    {
        fading.Stop();
        if (Dressed is { } look) fading = Tween.Alpha(look, to, how);
    }

    Tween Slide(Vector3 to, float seconds)
    {
        Tween.StopAll(model.Transform);
        return tweenMove = Tween.Position(model.Transform, to, seconds);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        collision.actionCollisionEnter2D += OnCollisionEnterEvent;
        posDefault = model.Transform.Position;
    }

    protected override void OnEnabled()
    {
        if (Awaited.count is { } count) count.Value++;
    }

    protected override void OnDisabled()
    {
        if (Awaited.count is { } count) count.Value--;
        tweenMove.Stop();
    }
}
