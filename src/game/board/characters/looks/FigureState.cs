namespace Orvane.SceneFlow;

/// Plays the animations and sounds of a living figure: what all of them do here, the rest in its class. A figure with
/// several ways to idle goes through them in turn, until something else is shown.
public abstract class FigureState : FigureLook
{
    [Designer] protected bool isMultiStateIdle;
    [Designer] protected CharacterStateVariable stateIdle = new();
    [Designer] List<CharacterStateVariable> stateIdles = [];
    [Designer] protected CharacterStateVariable stateWin = new();
    [Designer] protected CharacterStateVariable stateLose = new();
    /// Its sound lasts as long as he walks.
    [Designer] protected CharacterStateVariable stateMove = new();
    /// How fast his legs go; at 1, feet that walk 1.6 a second don't slide.
    [Designer] float haste = 1;
    [Designer] protected CharacterStateVariable stateAttack = new();
    [Designer] protected CharacterStateVariable stateDieBomb = new();
    [Designer] protected CharacterStateVariable stateDieRock = new();
    [Designer] protected CharacterStateVariable stateDieFromAttack = new();
    [Designer] protected CharacterStateVariable stateFreeze = new();
    [Designer] CharacterStateVariable stateFalldown = new();
    /// These take the place of the others when he gets superpower.
    [Designer] protected CharacterStateVariable SuperIdleStateVariable = new();
    [Designer] protected CharacterStateVariable SuperWinStateVariable = new();
    [Designer] CharacterStateVariable SuperLoseStateVariable = new();
    /// These play once, whoever asks.
    [Designer] List<string> listNoLoopAnimation = [];
    /// Burn with him.
    [Designer] SceneObject? flames;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    const float SecondsFlat = 0.3f;

    /// Struck from the side, he still stands so long.
    const float SecondsToReel = 0.2f;

    static readonly Vector2 paceOfPlaces = new(0.38f, 0.23f);
    static readonly Color soot = new(0.2f, 0.2f, 0.25f), sickly = new(0.4f, 0.78f, 0.2f);

    /// An enemy is charred all over. On a hero's own skin the soot lies in patches, as it is drawn on his singed face.
    const float CharredEnemy = 0.5f, CharredHero = 0.08f;

    const float Poisoned = 0.45f, Ailing = 0.25f, SecondsToPale = 0.4f;

    /// Somebody has been hit hard.
    public static event Action? struckEvent;

    readonly Dictionary<Audio, AudioHandle> lastingSounds = [];
    IEnumerator? idles;
    RoutineHandle? idling;

    /// Something heavy has pressed him to the floor.
    protected bool IsFlat { get; private set; }

    /// With superpower he idles in one way.
    public bool IsSuper { get; set; }

    public bool IsInListNoLoop(string anim) => listNoLoopAnimation.Contains(anim);

    public void PlayIdle(bool isPlayAudio)
    {
        if (IsSettled) return;
        StopIdling();
        if (isMultiStateIdle && !IsSuper)
        {
            idles = IdleInTurn(isPlayAudio);
            GoOnIdling();
            return;
        }
        PlayAnim(stateIdle.anim, true);
        Skip(Lag);
        if (isPlayAudio) PlaySound(stateIdle.sound, false);
    }

    public void PlayMove()
    {
        if (IsSettled) return;
        ShowWithLastingSound(Pace, true);
        skeleton.TimeScale = haste;
    }

    protected virtual CharacterStateVariable Pace => stateMove;

    public void StopAudioMove() => StopSound(stateMove.sound);

    public void PlayDieFromAttack(bool isLoop)
    {
        if (Crushing.IsStoodOn(Owner.Alive()))
        {
            ShowStruckDown(isLoop);
            return;
        }
        struckEvent?.Invoke();
        Show(stateDieFromAttack, isLoop);
        FallAfter(SecondsToReel);
    }

    protected void ShowStruckDown(bool isLoop)
    {
        struckEvent?.Invoke();
        IsFlat = Crushing.Flattens(Owner.Alive());
        if (!IsFlat && Can(stateDieFromAttack.anim)) Show(stateDieFromAttack, loop: false);
        else Show(stateDieRock, isLoop);
        IsFlat &= CanSink;
        if (IsFlat) skeleton.TimeScale = Crushing.Pace(Owner.Alive());
        FallAfter(IsFlat ? SecondsFlat / skeleton.TimeScale : SecondsToReel);
    }

    public void PlayFalldown() => Show(stateFalldown, false);

    public virtual void SetStateSuperMan()
    {
        IsSuper = SuperIdleStateVariable.anim != "";
        Change(ref stateIdle, SuperIdleStateVariable);
        Change(ref stateWin, SuperWinStateVariable);
        Change(ref stateLose, SuperLoseStateVariable);
    }

    /// A state without an animation changes nothing.
    protected static void Change(ref CharacterStateVariable state, CharacterStateVariable other)
    {
        if (other.anim != "") state = other;
    }

    protected override bool PlaysOnce(string name) => IsInListNoLoop(name);

    /// `loop` only remembers the sound for StopSound. Whether it repeats is up to the cue.
    public void PlaySound(Audio? sound, bool loop)
    {
        if (sound == null) return;
        var playing = sfxPlayEvent.Raise(sound);
        if (loop) lastingSounds[sound] = playing;
    }

    public void StopSound(Audio? sound)
    {
        if (sound != null && lastingSounds.TryGetValue(sound, out var playing) && playing.audio != null)
            sfxStopEvent.Raise(playing);
    }

    /// For scripts and moments that are no state of their own.
    public void PlayCustomState(CharacterStateVariable customState, bool isLoop, Action? actionComplete = null) =>
        Show(customState, isLoop, actionComplete);

    protected void Show(CharacterStateVariable state, bool loop, Action? actionComplete = null)
    {
        if (IsSettled) return;
        StopIdling();
        PlayAnim(state.anim, loop, actionComplete);
        PlaySound(state.sound, false);
    }

    /// Its sound goes on until StopSound.
    protected void ShowWithLastingSound(CharacterStateVariable state, bool loop, Action? actionComplete = null)
    {
        if (IsSettled) return;
        StopIdling();
        PlayAnim(state.anim, loop, actionComplete);
        StopSound(state.sound);
        PlaySound(state.sound, true);
    }

    /// First the blow, if there is one, and then the flames until the end.
    protected void ShowBurning(string hit, string burning, SceneObject? fire = null)
    {
        if (IsSettled) return;
        StopIdling();
        if (hit == "" || burning == "") PlayAnim(hit + burning, true);
        else PlayAnim(hit, false, () => ShowDead(() => PlayAnim(burning, true)));
        PlaySound(stateDieBomb.sound, false);
        (fire ?? flames).Alive()?.SetActive(true);
        skeleton.Material.FxColor = soot;
        Tween.Material(skeleton.Material, "_FxBlend", SceneObject.GetComponentInParent<Enemy>() == null ? CharredHero : CharredEnemy, 0.8f);
        FallAfter(0.9f);
    }

    /// Acid and gas knock him down, and he turns green.
    protected void ShowPoisoned()
    {
        PlayDieFromAttack(false);
        TurnGreen();
    }

    /// He is poisoned, but there is a cure.
    internal void Ail() => TurnGreen(Ailing);
    internal void Recover() => TurnGreen(0);

    protected void TurnGreen(float share = Poisoned)
    {
        skeleton.Material.FxColor = sickly;
        Tween.Material(skeleton.Material, "_FxBlend", share, SecondsToPale);
    }

    protected void ShowFrozen(bool loop)
    {
        Show(stateFreeze, loop);
        Tween.Material(skeleton.Material, "_Frost", 0.85f, 0.3f);
        StartRoutine(SteamInFlames.Above(Transform));
    }

    /// The animation that runs now plays on until another one takes its place.
    protected void StopIdling()
    {
        idles = null;
        idling?.Stop();
    }

    protected override void OnEnabled() => GoOnIdling();

    protected override void OnDestroyed()
    {
        foreach (var sound in lastingSounds.Keys) StopSound(sound);
    }

    /// Routines end when a figure is put away.
    void GoOnIdling()
    {
        if (idles != null && IsActiveAndEnabled) idling = StartRoutine(idles);
    }

    /// He still stands so long.
    void FallAfter(float seconds)
    {
        var room = new RoomToFall(skeleton, Transform);
        if (room.IsBetterTurned()) Owner.Alive()?.Turn();
        var (size, turn) = (skeleton.Transform.LocalScale, skeleton.Transform.LocalEulerAngles);
        if (IsFlat) room.LieFlat(SecondsFlat);
        After(seconds, () =>
        {
            var isHidden = IsFlat && BehindWeight.Hides(Owner.Alive());
            IsFlat &= !isHidden;
            if (isHidden)
            {
                (skeleton.Transform.LocalScale, skeleton.Transform.LocalEulerAngles) = (size, turn);
                StartRoutine(BehindWeight.LookOut(Owner, skeleton));
            }
            if (isHidden || IsFlat && StaysFlat || !room.Make()) HasNoRoom();
            else skeleton.TimeScale = 1;
        });
    }

    /// What has pressed him flat lies on him. A hero gets up once more to fall.
    protected virtual bool StaysFlat => false;

    /// He sinks down where he stands, if his kind can.
    protected virtual void HasNoRoom()
    {
        if (IsFlat) skeleton.TimeScale = 0;
        else if (CanSink) ShowDead(() => PlayAnim(SinkDown, false));
    }

    protected bool CanSink => Can(SinkDown);
    protected bool Can(string name) => skeleton.Asset.Data.FindAnimation(name) != null;
    protected bool IsBurning => flames is { ActiveSelf: true };

    /// Neighbours don't move in step: how far he is from the others' beat, from 0 to 1, by where he stands.
    protected float Lag => Math.Repeat(Vector2.Dot(Transform.Position2D, paceOfPlaces), 1);

    /// Begins what plays now so far in it.
    void Skip(float share)
    {
        if (share > 0 && skeleton.AnimationState?.Current(0) is { } now) now.Time = share * now.Length;
    }

    IEnumerator IdleInTurn(bool isPlayAudio)
    {
        var skipped = Lag;
        for (var next = 0; stateIdles.Count > 0; next = (next + 1) % stateIdles.Count)
        {
            var state = stateIdles[next];
            PlayAnim(state.anim, false);
            Skip(skipped);
            if (isPlayAudio) PlaySound(state.sound, false);
            yield return Wait.Seconds(GetAnimationDuration(state.anim) * (1 - skipped));
            skipped = 0;
        }
    }
}
