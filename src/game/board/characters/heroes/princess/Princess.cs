namespace Lavafall;

/// The princess, who waits for the king to free her. The level is lost when she dies, and she is in despair when it is
/// lost without her.
public class Princess : Character, IObjectChecker, ITakeDame, ISwallow
{
    const float TimeToLoss = 0.5f, SecondsToSlip = 0.35f;

    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] LossChannel loseLevelEvent;
    [Designer] CharacterRuntimeSetSO characterSO;
    /// She is tied and can't get away by herself.
    [Designer] bool isRooted = true;
    [Designer] SceneObject? bonds;
    [Designer] SkeletalAnimation look;

    /// What hits her sticks here.
    public Transform Body => Center;
    public bool IsRooted => isRooted;
    public override Vector3 Position => Center.Position;

    bool ITakeDame.IsRight() => IsRight;
    public virtual void TakeDameFromAttack(ECharacterDieReason typeDie, SceneObject by) => Lose(typeDie, by);
    public virtual void HandleOnSwallowed(SceneObject by) => Lose(ECharacterDieReason.Normal, by);

    /// A spell has turned her into a frog.
    public void LoseByTransToFrog(SceneObject by)
    {
        Lose(ECharacterDieReason.TransfromToFrog, by);
        LoseLevel();
    }

    /// Nobody can harm her any more.
    public override void SetNotCheckUpdate()
    {
        base.SetNotCheckUpdate();
        typeAttackCharacter = ETypeAttackCharacter.PlayerHasWeapon;
        SetLayerCollisionToDie();
    }

    /// He has touched her a moment ago.
    public void RescuedByKing(SceneObject king)
    {
        if (!isRooted) return;
        if (CharacterState is PrincessState state) state.PLayRescued();
        Untie();
        look.SortingOrder--;                               // he embraces her from the front
        CheckFlipWhenCollision(king);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        typeAttackCharacter = ETypeAttackCharacter.Player;
        characterSO.Add(this);
        Listen(winLevelEvent, Win);
        Listen(loseLevelEvent, () => After(TimeToLoss, () => Die(ECharacterDieReason.Normal)));
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), Init);
    }

    protected override void OnDestroyed() => characterSO.Remove(this);

    protected override void AfterLose()
    {
        base.AfterLose();
        if (Loss == null) return;                          // in despair she stays as she is
        Untie();
        After(TimeToLoss, LoseLevel);
    }

    /// The ropes slip down to her feet.
    internal void Untie()
    {
        if (bonds.Alive() is not { ActiveSelf: true } ropes) return;
        ropes.Need<BoneFollower>().Enabled = false;
        Tween.PositionY(ropes.Transform, Transform.Position.Y, new(SecondsToSlip) { Ease = Ease.InQuad });
        Tween.Alpha(ropes.Need<SpriteRenderer>(), 0, new(SecondsToSlip) { Ease = Ease.InCubic }).OnComplete(() => ropes.SetActive(false));
    }

    void LoseLevel() => loseLevelEvent.Raise(ELossReason.Princess, Center.SceneObject, Killer);
}

/// A princess in armour. She stands still until she leaves the fight.
public sealed class KinghtPrincess : Character
{
    public override void Init() { }
    public override void SetOutLevel() => Idle(true);
}
