namespace Lavafall;

/// What the king shows, and how he sounds, in all that he does and suffers.
public class KingCharacterState : FigureState
{
    const string WeaponSlot = "weapon";

    /// From this level on, counted from 0, so that his joy doesn't tire.
    [Designer] int levelOfRandomWins;
    [Designer] CharacterStateVariable[] randomStatesWin = [];
    /// With the same sound as his walk.
    [Designer] CharacterStateVariable stateRun = new();
    [Designer] CharacterStateVariable stateMoveBack = new();
    [Designer] CharacterStateVariable stateJump = new();
    [Designer] CharacterStateVariable stateDefending = new();
    [Designer] CharacterStateVariable stateDieBombLoop = new();
    [Designer] CharacterStateVariable stateDieLightning = new();
    [Designer] CharacterStateVariable stateCollectCoin = new();
    [Designer] CharacterStateVariable stateOpenChest = new();
    [Designer] CharacterStateVariable stateScare = new();
    [Designer] CharacterStateVariable stateEatFood = new();
    [Designer] CharacterStateVariable stateDrinkWater = new();
    [Designer] CharacterStateVariable stateSwallowed = new();
    [Designer] CharacterStateVariable stateRescuePrincess = new();
    [Designer] CharacterStateVariable statePushBack = new();
    [Designer] CharacterStateVariable stateStumble = new();
    [Designer] List<string> listLoopDieRockAnimation = [];
    [Designer] WeaponAnims listBaseBallAnims = new();
    [Designer] WeaponAnims listHammerAnims = new();
    [Designer] WeaponAnims listTorchAnims = new();
    [Designer] CharacterStateVariable SupepAttackStateVariable = new();
    [Designer] IntVariable? currentLevelIndex;
    [Designer] string[] listAnimWithTorch = [];
    /// Flash about him when lightning strikes him.
    [Designer] SceneObject? sparks;

    string weapon = "";

    /// In a hurry, where there is nothing to do on his way.
    internal bool IsRunning { get; set; }

    protected override CharacterStateVariable Pace => IsRunning ? stateRun : stateMove;

    /// Whether what he shows now holds his torch up.
    public static event Action<bool>? lightUpTorchEvent;

    public override void PlayAnim(string name, bool loop = false, Action? actionComplete = null)
    {
        if (IsSettled) return;
        base.PlayAnim(name, loop, actionComplete);
        lightUpTorchEvent?.Invoke(Array.IndexOf(listAnimWithTorch, name) >= 0);
    }

    public void PlaySoundIdle() => PlaySound(stateIdle.sound, false);
    public void PlayMoveBack() => ShowWithLastingSound(stateMoveBack, true);
    public void PlayWinNoRandom() => Show(stateWin, true);

    public void PlayWin() => Show(
        currentLevelIndex != null && currentLevelIndex.Value >= levelOfRandomWins
            && randomStatesWin.Length > 0 && !IsSuper
            ? randomStatesWin[Dice.Range(0, randomStatesWin.Length)] : stateWin, true);

    public void PlayLose() => Show(stateLose, true);
    public void PlayDieBomb() => ShowBurning(stateDieBomb.anim, stateDieBombLoop.anim);
    public void PlayDieLightning() => ShowBurning(stateDieLightning.anim, stateDieBombLoop.anim, sparks);
    public void PlayDieRock() => ShowStruckDown(listLoopDieRockAnimation.Contains(stateDieRock.anim));
    public void PlaySwallowed() => Show(stateSwallowed, true);
    public void PlayFreeze() => ShowFrozen(loop: true);
    public void PlayScare() => Show(stateScare, true);
    public void PLayPushBack() => Show(statePushBack, false);

    /// Something heavy runs into him while he stands there, from behind or from the front.
    internal void PlayStumble(bool isFromBehind) => Show(isFromBehind ? stateStumble : statePushBack, false, () =>
    {
        if (Owner is { State: ECharacterState.IDLE }) PlayIdle(false);
    });

    /// He can't hide his joy until the level is won.
    public void PlayCollectCoin() => Show(stateCollectCoin, false, () => PlayAnim(stateWin.anim, true));

    public void PlayOpenChest() => Show(stateOpenChest, false);
    public void PlayRescuePrincess() => Show(stateRescuePrincess, false);
    public void PlayAttack(Action? onComplete) => Show(stateAttack, false, onComplete);
    public void PlayEatFood(Action? onComplete) => Show(stateEatFood, false, onComplete);
    public void PlayDrinkWater(Action? onComplete) => Show(stateDrinkWater, false, onComplete);
    public void PlayJump(Action? onComplete) => Show(stateJump, false, onComplete);
    public void PlayDefending() => ShowWithLastingSound(stateDefending, true);
    public void PlayDefending(Action? onComplete) => ShowWithLastingSound(stateDefending, false, onComplete);

    /// What he shows when this kills him. Some deaths are shown by what has killed him.
    public void PlayDeath(ECharacterDieReason reason)
    {
        switch (reason)
        {
            case ECharacterDieReason.Normal or ECharacterDieReason.DeathZone: PlayLose(); break;
            case ECharacterDieReason.Stun: PlayDieRock(); break;
            case ECharacterDieReason.Kill or ECharacterDieReason.PoweredUpMeleeAttack: PlayDieFromAttack(false); break;
            case ECharacterDieReason.Gas or ECharacterDieReason.Poison: ShowPoisoned(); break;
            case ECharacterDieReason.Fire: PlayDieBomb(); break;
            case ECharacterDieReason.Swallowed: PlaySwallowed(); break;
            case ECharacterDieReason.Freeze: PlayFreeze(); break;
            case ECharacterDieReason.Lightning: PlayDieLightning(); break;
        }
    }

    public void SetIdleState(string? anim) => stateIdle.anim = anim ?? stateIdle.anim;
    public void SetMoveState(string? anim) => stateMove.anim = anim ?? stateMove.anim;
    public void SetAttackState(string? anim) => stateAttack.anim = anim ?? stateAttack.anim;
    public void SetBaseballState() => Take(listBaseBallAnims);
    public void SetHammerState() => Take(listHammerAnims);

    /// He holds it up from now on, and doesn't look around.
    public void SetTorchState()
    {
        var isMoving = skeleton.AnimationName == stateMove.anim;
        isMultiStateIdle = false;
        Take(listTorchAnims);
        if (isMoving) PlayMove();
        else PlayIdle(isPlayAudio: false);
    }

    /// His hand is empty again. He goes on to move as with the weapon.
    public void SetDefaultState() => Hold("");

    public override void SetStateSuperMan()
    {
        SuperWinStateVariable.sound ??= stateWin.sound;
        base.SetStateSuperMan();
        stateAttack = SupepAttackStateVariable;
    }

    /// Again after a change of clothes, which fills all slots anew.
    public void ShowWeapon()
    {
        if (IsSuper) return;                    // his sword belongs to his clothes
        var figure = skeleton.GetSkeleton();
        var slot = figure.Data.FindSlot(WeaponSlot);
        if (slot < 0) return;
        if (weapon == "") figure.Wear(slot, null);
        else figure.Wear(WeaponSlot, weapon);
    }

    protected override void OnCreated() => ShowWeapon();

    void Hold(string skin)
    {
        weapon = skin;
        ShowWeapon();
    }

    void Take(WeaponAnims weapon)
    {
        Hold(weapon.skin);
        SetIdleState(weapon.idle);
        SetMoveState(weapon.move);
        SetAttackState(weapon.attack);
    }
}

/// How a weapon looks in the king's hand, and the animations that it puts in place of the usual ones. What is left out
/// changes nothing.
public class WeaponAnims
{
    /// A skin of the figure; its weapon is what he holds.
    [Designer] public string skin = "";
    [Designer] public string? idle;
    [Designer] public string? move;
    [Designer] public string? attack;
}
