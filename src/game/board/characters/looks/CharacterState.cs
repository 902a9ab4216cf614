namespace Lavafall;

/// What a character shows, and how he sounds, in all that he does and suffers.
public class CharacterState : FigureState
{
    const float TimeToLie = 2.2f, TimeToSit = 1.1f, TimeToFall = 0.05f, TimeToHide = 0.1f, TimeToFade = 0.25f;

    /// Who has burnt turns black and crumbles while he sinks down, or into the lava, and his flames die.
    const float TimeToChar = 0.2f, TimeToSink = 0.6f, Black = 0.9f, HeightOfAshes = 0.6f;

    const float LongestToSee = 0.3f;

    const string Threat = "idle-threat";

    /// Nobody walks over him, falls on him or stands in him: as soon as he has fallen, he is gone before anybody gets there.
    const float TimeToBeSeen = 0.7f, Way = 1.7f, Walking = 0.5f, Width = 1.2f;

    /// So many drops of lava melt who is frozen, at so short a distance from his middle.
    const int DropsToMelt = 3;
    const float MiddleOfBody = 1.4f, Near = 1, TimeBetweenLooks = 0.1f;

    /// Who falls falls farther than this from one look to the next.
    const float Stuck = 0.02f;

    /// The light of lava ends at its surface, and would cut his cloud in two.
    const int BeforeLight = 60;

    /// As deep as a pit may be; and how far his cloud reaches below its middle.
    const float Deepest = 3, HalfCloud = 0.7f, Drop = 0.3f;

    /// Plays once before stateDieBomb.
    [Designer] protected CharacterStateVariable stateDieBombSwap = new();
    [Designer] CharacterStateVariable SuperMoveStateVariable = new();
    [Designer] CharacterStateVariable SuperAttackStateVariable = new();
    /// Some time after his death he goes up in it. Without one he stays.
    [Designer] SceneObject? puff;
    /// What is seen instead of that when he has burnt, and in lava, which takes his ashes; when he was frozen, when he lies under
    /// something heavy, and when he sits.
    [Designer] ParticleEffect? ashes, smoke, splinters, dust, cloud;
    /// Neither fire nor ice leaves one.
    [Designer] Keepsake? keepsake;

    readonly List<Collider> near = [];
    ECharacterDieReason death;
    bool isSitting;

    /// One after the other they see that they have won.
    public void PlayWin() => After(Lag * LongestToSee, () => Show(stateWin, true));

    public void PlayLose(bool isLoop) => Show(stateLose, isLoop);

    /// The sound comes with the blow.
    public void PlayAttack(Action? actionCompleted) => PlayOnce(stateAttack.anim, actionCompleted);

    /// He raises his weapon, or his fist, and doesn't strike yet. Beasts can only snap.
    public void PlayThreat(Action actionCompleted) => PlayOnce(Can(Threat) ? Threat : stateAttack.anim, actionCompleted);

    public void PlaySoundAttack() => PlaySound(stateAttack.sound, false);
    public void PlayDieRock() => ShowStruckDown(true);
    public void PlayDieBomb() => ShowBurning(stateDieBombSwap.anim, stateDieBomb.anim);
    public void PlayFreeze(bool isLoop) => ShowFrozen(isLoop);

    /// What he shows when this kills him. Other deaths are shown by what has killed him.
    public void PlayDeath(ECharacterDieReason reason)
    {
        death = reason;
        switch (reason)
        {
            case ECharacterDieReason.Normal when Owner is Enemy && CanSink: SinkOntoSpikes(); break;
            case ECharacterDieReason.Normal: PlayLose(true); break;
            case ECharacterDieReason.Stun:
                PlayDieRock();
                if (Owner?.Killer.Alive() is { Tag: "Acid" }) TurnGreen();
                break;
            case ECharacterDieReason.Kill or ECharacterDieReason.PoweredUpMeleeAttack or ECharacterDieReason.Stabbed: PlayDieFromAttack(false); break;
            case ECharacterDieReason.Gas or ECharacterDieReason.Poison: ShowPoisoned(); break;
            case ECharacterDieReason.Fire or ECharacterDieReason.KillBySuperman: PlayDieBomb(); break;
            case ECharacterDieReason.Freeze:
                PlayFreeze(false);
                StartRoutine(StandFrozen());
                return;
            default: return;
        }
        StartRoutine(LieThere());
    }

    void PlayOnce(string anim, Action? actionCompleted)
    {
        StopAudioMove();
        StopIdling();
        PlayAnim(anim, false, actionCompleted);
    }

    void SinkOntoSpikes()
    {
        StopIdling();
        PlayAnim(SinkDown);
        PlaySound(stateDieRock.sound, false);
    }

    public override void SetStateSuperMan()
    {
        base.SetStateSuperMan();
        Change(ref stateMove, SuperMoveStateVariable);
        Change(ref stateAttack, SuperAttackStateVariable);
    }

    protected override bool StaysFlat => true;

    /// Who burns in a pit, or can't sink down, goes up in smoke before he lies there.
    protected override void HasNoRoom()
    {
        isSitting = CanSink && !IsBurning && !IsFlat;
        if (IsBurning || !CanSink) After(TimeToFall, Vanish);
        else base.HasNoRoom();
    }

    IEnumerator LieThere()
    {
        yield return Wait.Seconds(TimeToBeSeen);
        for (var left = (isSitting ? TimeToSit : TimeToLie) - TimeToBeSeen; left > 0 && !IsInTheWay(); left -= TimeBetweenLooks)
            yield return Wait.Seconds(TimeBetweenLooks);
        Vanish();
    }

    bool IsInTheWay()
    {
        Physics.OverlapCircle(Transform.Position2D + new Vector2(0, MiddleOfBody), Way, Layers.Mask("Player", "Enemy"), near);
        foreach (var one in near)
            if (one.Body is { } other && other.SceneObject != SceneObject && (other.Velocity.Length() > Walking || StandsInHim(other))) return true;
        return false;
    }

    bool StandsInHim(RigidBody other) => Vector2.Distance(other.Transform.Position2D, Transform.Position2D) < Width
        && other.GetComponent<Figure>() is { IsDead: false };

    /// Until lava melts him, the hero comes by, or his floor goes: then he breaks on the next one, or in a gap that is too narrow for him.
    IEnumerator StandFrozen()
    {
        var (isFalling, height, beginOfMelting) = (false, 0f, Time.Now + TimeToBeSeen);
        while ((!IsInLava || Time.Now < beginOfMelting) && !IsInTheWay())
        {
            var place = Transform.Position2D;
            var stands = RoomToFall.IsFloor(place);
            if (isFalling && (stands || height - place.Y < Stuck)) break;
            (isFalling, height) = (!stands, place.Y);
            yield return Wait.Seconds(TimeBetweenLooks);
        }
        Vanish();
    }

    bool IsInLava => LavaCollision.DropsAt(Transform.Position2D + new Vector2(0, MiddleOfBody), Near) >= DropsToMelt;

    ParticleEffect? EndIn(bool lava) => death switch
    {
        ECharacterDieReason.Fire => lava ? smoke : ashes,
        ECharacterDieReason.Freeze => splinters,
        _ => IsFlat ? dust : isSitting ? cloud : null,
    };

    void Vanish()
    {
        if (puff == null || puff.ActiveSelf) return;
        var seen = SceneObject.GetComponentsInChildren<Renderer>();
        var cloud = puff.Need<ParticleSystem>();
        // It may only reach to his feet.
        var areFeetInLava = LavaCollision.DropsAt(Transform.Position2D, Near) >= DropsToMelt;
        if (EndIn(areFeetInLava) is { } end) cloud.Effect = end;
        cloud.Transform.LocalPosition += new Vector3(0, skeleton.Transform.LocalPosition.Y, 0);
        if (IsInLava)
        {
            cloud.SortingOrder = BeforeLight;
            RiseFromLava(cloud.Transform);
        }
        puff.SetActive(true);
        if (death == ECharacterDieReason.Fire)
        {
            TurnToAshes(seen);
            return;
        }
        After(TimeToHide, () =>
        {
            foreach (var part in seen) Tween.Alpha(part, 0, TimeToFade).OnComplete(() => part.Enabled = false);
            if (!areFeetInLava && death != ECharacterDieReason.Freeze) keepsake.Alive()?.Drop();
        });
    }

    /// In a deep pit only his head is seen, and no smoke below that.
    void RiseFromLava(Transform cloud)
    {
        var surface = Transform.Position2D;
        while (surface.Y < Transform.Position.Y + Deepest && LavaCollision.DropsAt(surface, Drop) > 0) surface.Y += Drop;
        cloud.Position2D = new(cloud.Position.X, MathF.Max(cloud.Position.Y, surface.Y + HalfCloud));
    }

    void TurnToAshes(List<Renderer> seen)
    {
        foreach (var part in seen) (part as ParticleSystem)?.Stop();
        Tween.Material(skeleton.Material, "_FxBlend", Black, TimeToChar);
        Tween.ScaleY(skeleton.Transform, skeleton.Transform.LocalScale.Y * HeightOfAshes, (TimeToSink, Ease.InSine));
        Tween.Material(skeleton.Material, "_DissolveAmount", 1, TimeToSink).OnComplete(() => skeleton.Enabled = false);
    }
}
