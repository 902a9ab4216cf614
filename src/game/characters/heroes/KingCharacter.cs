/*
 * Gives the rest of the board one place to ask about the king: his state, the points of his body
 * and why he won or lost. Attack, blast, laser and swallowing reach him through different
 * interfaces, but all end in Lose, with a reason for each. The asset at the end holds a reference
 * to him, so that others can find him without searching the scene.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// The king: he waits until the pins are out, walks by himself, fights with what he finds, and ends the level at the
/// coins, the chest or the princess, or by dying.
public class KingCharacter : GameComponent, IBomber, ILaserChecker, ITakeDame, IObjectChecker, ISwallow
{
    [Designer] Transform center;
    [Designer] Transform bottom;
    [Designer] Transform holdBottomHand;
    [Designer] IntVariable levelLoseTypeVariable;

    public ECharacterState State { get; set; } = ECharacterState.IDLE;
    public Transform Center => center;
    public Transform Bottom => bottom;
    public Transform TransformRightHoldObjectHand => holdBottomHand;
    public virtual SceneObject GameObj => SceneObject;
    /// <summary>
    /// It is the same object as GameObj here, but each is virtual by itself: a subclass that
    /// changes one leaves the other as it was.
    /// </summary>
    public virtual SceneObject CheckedObject => SceneObject;
    public virtual Vector3 Position => Transform.Position;
    public virtual Vector3 CenterPosition => center.Position;
    public virtual bool IsCompleted { get; set; }
    public EWinReason WinReason { get; set; }
    public bool IsTeleporting { get; set; }
    /// <summary>
    /// While he collects, a teleport would tear him away. This only answers the question:
    /// PrepareTeleport is not barred by it here, so the caller has to ask first.
    /// </summary>
    public bool CanTeleport => State != ECharacterState.COLLECT;
    /// <summary>
    /// Read anew from the shared variable at each call, so it follows whoever writes there. The
    /// cast does not check the number: one without a name in the enum comes through as it is.
    /// </summary>
    public ECharacterDieReason LoseType => (ECharacterDieReason)levelLoseTypeVariable.Value;

    public virtual void Init() => throw new NotImplementedException();
    public void Idle(bool playSound) => throw new NotImplementedException();
    public void Move() => throw new NotImplementedException();
    public void MoveBack() => throw new NotImplementedException();
    public void Scare() => throw new NotImplementedException();
    public void PushBack() => throw new NotImplementedException();
    public void PrepareAttack() => throw new NotImplementedException();
    public void Attack() => throw new NotImplementedException();
    public void CollectCoin() => throw new NotImplementedException();
    public void OpenChest() => throw new NotImplementedException();
    public void RescuePrincess() => throw new NotImplementedException();
    public virtual void Win() => throw new NotImplementedException();
    public virtual void Lose(ECharacterDieReason reason) => throw new NotImplementedException();
    public void PlayEatFood(Action? callback) => throw new NotImplementedException();
    public void PlayDrinkWater(Action? callback) => throw new NotImplementedException();
    public void Falldown() => throw new NotImplementedException();
    public void PlaySoundIdle() => throw new NotImplementedException();
    public void CheckIdleOrMove() => throw new NotImplementedException();
    public void CheckIdleOrMoveBeforeLevel() => throw new NotImplementedException();
    public virtual bool IsRight() => throw new NotImplementedException();
    public virtual void Flip() => throw new NotImplementedException();
    public bool CheckRight(float x, float y) => throw new NotImplementedException();
    public void CheckFlipWhenCollision(SceneObject obj) => throw new NotImplementedException();
    public void SetWeapon(ETypeWeaponAttack type) => throw new NotImplementedException();
    public void SetDirectionMove(bool isMoveRight) => throw new NotImplementedException();
    public virtual ETypeAttackCharacter TypeAttackCharacter() => throw new NotImplementedException();
    /// <summary>
    /// The reason comes from the attacker and is passed on unchanged, while Explode, MeetLaser and
    /// HandleOnSwallowed name their own. As Lose is virtual, a subclass that overrides it changes
    /// the outcome of all four.
    /// </summary>
    public virtual void TakeDameFromAttack(ECharacterDieReason typeDie) => Lose(typeDie);
    public virtual void Explode() => Lose(ECharacterDieReason.Bomb);
    public virtual void Vibrate(Vector3 center, float force) { }
    public virtual void MeetLaser() => Lose(ECharacterDieReason.Fire);
    public virtual void HandleOnSwallowed() => Lose(ECharacterDieReason.Swallowed);
    public void HandleOnReceivePowerUpPotion() => throw new NotImplementedException();
    public void GetSuperpower() => throw new NotImplementedException();
    public void PrepareTeleport(ETypeTeleport type, float time) => throw new NotImplementedException();
    public void FinishTeleport(ETypeTeleport type, float time, ETypePortalDirection direction) =>
        throw new NotImplementedException();
    /// <summary>
    /// Gives the same point as CenterPosition, but does not go through it, so a subclass that moves
    /// the centre must override both.
    /// </summary>
    public virtual Vector3 PositionCenter() => center.Position;
}

/// The king of the running level, for those who look for him.
public sealed class PlayerRuntimeSetSO : DataAsset
{
    /// <summary>
    /// Null until somebody sets it, so readers have to check. It keeps the last king until another
    /// or null is written.
    /// </summary>
    public KingCharacter? KingCharacter { get; set; }
}
