/*
 * Turns what happens to the king into a State, and into an animation shown by `look`. Many orders
 * first ask whether he is over, or whether Begins lets the new state in, and show nothing when
 * refused. Coins, chest and princess meet in Collect, which wins after a delay; food and water win
 * when their animation calls back. After a fight or a teleport, CheckIdleOrMove leads him back to
 * walking or standing.
 */
namespace Lavafall;

// What the king does, and what he refuses while he does something else.
public partial class KingCharacter
{
    const float Falling = 1;

    public void Idle(bool playSound)
    {
        if (IsOver) return;
        State = ECharacterState.IDLE;
        look.PlayIdle(playSound);
    }

    public void Move()
    {
        if (StartsToMove()) look.PlayMove();
    }

    /// From now on, until he stops.
    internal void SetPace(bool isRunning)
    {
        // The same pace again must not start the walk anew.
        if (look.IsRunning == isRunning) return;
        look.IsRunning = isRunning;
        if (State == ECharacterState.MOVE) look.PlayMove();
    }

    public void MoveBack()
    {
        if (StartsToMove()) look.PlayMoveBack();
    }

    public void Scare()
    {
        if (Begins(ECharacterState.AFRAID)) look.PlayScare();
    }

    public void PushBack()
    {
        if (Begins(ECharacterState.AFRAID)) look.PLayPushBack();
    }

    public void PrepareAttack()
    {
        if (!IsOver && Begins(ECharacterState.PREPARE_ATTACK)) look.PlayIdle(false);
    }

    public void Attack()
    {
        // CheckIdleOrMove goes along as the callback that takes him out of ATTACK.
        if (!IsOver && Begins(ECharacterState.ATTACK)) look.PlayAttack(CheckIdleOrMove);
    }

    public void CollectCoin() => Collect(look.PlayCollectCoin);
    public void OpenChest() => Collect(look.PlayOpenChest);

    /// He embraces her when her ropes have fallen, and he stands.
    public void RescuePrincess(float secondsToUntie)
    {
        // The win waits for both times: with 1 second to untie and a winDelay of 2 it comes after
        // 3, which leaves 2 for the embrace.
        Collect(() => look.PlayIdle(isPlayAudio: false), secondsToUntie);
        StartRoutine(Embrace());

        IEnumerator Embrace()
        {
            yield return Wait.Seconds(secondsToUntie);
            var body = Need<RigidBody>();
            while (body.Velocity.Y < -Falling) yield return null;
            // He may have died while he waited or fell.
            if (!IsOver) look.PlayRescuePrincess();
        }
    }

    /// It opens when he wins, and not if he dies before.
    internal void OpenChest(ChestPuzzleItem chest)
    {
        chestAtHand = chest;
        OpenChest();
    }

    public virtual void Win()
    {
        if (IsOver) return;
        State = ECharacterState.WIN;
        chestAtHand?.Collect();
        // KingCharacterCollision sets WinReason when he touches the chest or the princess. Coins
        // leave it at NONE, and so get the other animation.
        if (WinReason == EWinReason.NONE) look.PlayWin();
        else look.PlayWinNoRandom();
    }

    /// Whoever gave him the food decides the level.
    public void PlayEatFood(Action? callback)
    {
        if (State != ECharacterState.LOSE) look.PlayEatFood(() => WinAfterMeal(callback));
    }

    public void PlayDrinkWater(Action? callback)
    {
        if (State != ECharacterState.LOSE) look.PlayDrinkWater(() => WinAfterMeal(callback));
    }

    public void Falldown() => look.PlayFalldown();
    public void PlaySoundIdle() => look.PlaySoundIdle();

    /// Back to what he was about.
    public void CheckIdleOrMove() => GoOn(playSound: false);
    public void CheckIdleOrMoveBeforeLevel() => GoOn(playSound: true);

    /// Whoever has superpower needs no other weapon.
    public void SetWeapon(ETypeWeaponAttack type)
    {
        if (IsOver || IsSuperman) return;
        typeAttackCharacter = type == ETypeWeaponAttack.None ? ETypeAttackCharacter.Player : ETypeAttackCharacter.PlayerHasWeapon;
        attack.Alive()?.SetWeapon(type);
        // Only standing and walking are shown anew. When a thrown hammer leaves him unarmed in the
        // midst of ATTACK, that animation runs on.
        if (State == ECharacterState.MOVE) look.PlayMove();
        else if (State == ECharacterState.IDLE) look.PlayIdle(false);
    }

    protected override void Drink(PowerUpItem potion)
    {
        potion.OnKingGetPowerItem(this);
        HandleOnReceivePowerUpPotion();
    }

    /// From now on nothing kills him. After a moment he also fights harder.
    public override void HandleOnReceivePowerUpPotion()
    {
        State = ECharacterState.TRANSFORM;
        IsSuperman = true;
        typeAttackCharacter = ETypeAttackCharacter.PlayerPowerUp;
        // Otherwise CheckIdleOrMove would send him walking again before the change is done.
        movement.IsMoveFindTarget = false;
        Idle(false);
        Tween.Delay(delayTimeToTurnSuperman, () =>
        {
            if (GetComponent<SupermanSkin>() is { } clothes) clothes.ChangeSupermanSkin();
            GetSuperpower();
        }, this);
    }

    public void GetSuperpower()
    {
        // Goes straight to the attack, because the king's own SetWeapon refuses everything once
        // IsSuperman is set.
        attack.Alive()?.SetWeapon(ETypeWeaponAttack.PowerUp);
        Idle(true);
    }

    /// <summary>
    /// Once he has reached his goal he must not walk away from it before the win.
    /// </summary>
    bool StartsToMove() => !IsOver && State != ECharacterState.COLLECT && Begins(ECharacterState.MOVE);

    void GoOn(bool playSound)
    {
        if (movement.IsMoveFindTarget) Move();
        else Idle(playSound);
    }

    void Collect(Action show, float secondsBefore = 0)
    {
        if (!Begins(ECharacterState.COLLECT)) return;
        // Whoever reaches it in the midst of a leap comes down to it.
        var body = Need<RigidBody>();
        // Only the way up is cut: 5 becomes 0, while a fall of -3 stays as it is.
        body.Velocity = body.Velocity with { Y = MathF.Min(body.Velocity.Y, 0) };
        show();
        After(secondsBefore + winDelay, () =>
        {
            if (IsOver) return;
            Win();
            round.Win();
        });
    }

    void WinAfterMeal(Action? callback)
    {
        // Asked a second time, since he can die during the meal; then neither the giver's callback
        // nor the win follows.
        if (State == ECharacterState.LOSE) return;
        callback?.Invoke();
        Win();
    }

    protected override void StopSteps() => look.StopAudioMove();
}
