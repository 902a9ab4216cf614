/*
 * Keeps what others ask about somebody on the board: his state, the way he faces, his centre and
 * whether he is being teleported. The actions are mostly virtual, so a subclass decides what a
 * blast, a laser or an attack does to him, while callers hold on to this one type. State and the
 * flags are plain properties with no checks between them: setting one does not change another.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// Somebody on the board who walks, fights and dies: every enemy, the princesses, the police, the puppies.
public class Character : GameComponent, IBomber, ILaserChecker
{
    [Designer] protected Transform center;
    [Designer] protected CollisionComponent bodyCollision;
    [Designer] protected CollisionComponent headCollision;
    [Designer] protected CollisionComponent? groundCollision;
    [Designer] protected ScriptableEventNoParam? startLevelEvent;
    [Designer] protected ETypeAttackCharacter typeAttackCharacter = ETypeAttackCharacter.Enemy;


    public ECharacterState State { get; set; }
    public bool IsRight { get; set; } = true;
    public Transform Center => center;
    /// <summary>
    /// This is the object of the centre, which may be another one than the object of this
    /// component. The centre must be set in the designer, as PositionCenter reads it unchecked,
    /// too.
    /// </summary>
    public virtual SceneObject GameObj => center.SceneObject;
    public bool IsSuperman { get; protected set; }
    public bool IsCheckUpdate { get; set; } = true;
    public bool IsTeleporting { get; set; }

    public virtual void Explode() => throw new NotImplementedException();
    /// <summary>
    /// Nothing happens here, so a shake leaves him where he is unless a subclass overrides it.
    /// </summary>
    public virtual void Vibrate(Vector3 center, float force) { }
    public virtual void MeetLaser() => throw new NotImplementedException();
    public virtual ETypeAttackCharacter TypeAttackCharacter() => typeAttackCharacter;
    public virtual void Init() => throw new NotImplementedException();
    public virtual void SetNotCheckUpdate() => throw new NotImplementedException();
    public void SetCheckUpdateAgain() => throw new NotImplementedException();
    public virtual void SetOutLevel() { }
    /// <summary>
    /// The answer here is yes, whatever the reason; a subclass that tells reasons apart has to
    /// override it.
    /// </summary>
    public virtual bool CheckHPLose(ECharacterDieReason typeDie) => true;
    public virtual void Lose(ECharacterDieReason typeDie) => throw new NotImplementedException();
    public virtual void Attack(SceneObject target) => throw new NotImplementedException();
    public virtual void IdleAfterAttack() => throw new NotImplementedException();
    public virtual bool IsCanAttack(IObjectChecker target) => throw new NotImplementedException();
    public virtual void Flip() => throw new NotImplementedException();
    public virtual void HandleOnReceivePowerUpPotion() { }
    public void Idle(bool isPlaySoundIdle) => throw new NotImplementedException();
    public void Run() => throw new NotImplementedException();
    public void PrepareAttack() => throw new NotImplementedException();
    public void Win() => throw new NotImplementedException();
    public void Falldown() => throw new NotImplementedException();
    public Vector3 PositionCenter() => center.Position;
    public bool CheckRight(Vector2 target) => throw new NotImplementedException();
    public void CheckFlipWhenCollision(SceneObject obj) => throw new NotImplementedException();
    public void SetLayerCollisionToDie() => throw new NotImplementedException();
    /// <summary>
    /// Raises the flag that FinishTeleport takes down again. Nothing else in this class clears it,
    /// so the two calls belong in pairs; kind and time make no difference here.
    /// </summary>
    public void PrepareTeleport(ETypeTeleport eType, float time) => IsTeleporting = true;
    public void FinishTeleport(ETypeTeleport eType, float time) => IsTeleporting = false;
}

/// The characters on the board that others look for.
public sealed class CharacterRuntimeSetSO : RuntimeSetSO<Character>;
