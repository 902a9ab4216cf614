/*
 * Each tick a ray looks for a gate; once it finds one, the enemy runs up to it or, within range,
 * starts a blow. A blow is two nested delays that end in Hit, unless he dies first. Ticks act only
 * while he is idle or moving, so his state decides when the next blow may start.
 */
namespace Lavafall;

/// Makes an enemy break the gate. When he sees it on his right, he forgets everybody and hammers on it, until it can
/// break or the level is over.
public sealed class EnemyCheckGate : GameComponent
{
    [Designer] float distane = 10;
    [Designer] LayerMask layerMark;
    [Designer] float offsetBottom = 0.05f;
    [Designer] float offsetTop = 1;
    [Designer] float delayAttackTwoHit = 1;
    [Designer] float delayTimeUntilAttackHit = 0.7f;
    [Designer] float attackRange = 2;
    [Designer] float speedMove = 1;
    [Designer] Round round;
    /// Only later blows need a pause.
    [Designer] bool isFirstAttack = true;

    Character character;
    bool hasLeftTheFight;

    protected override void OnCreated() => character = Need<Character>();

    protected override void Tick()
    {
        if (!round.IsOpen || character.State is not (ECharacterState.IDLE or ECharacterState.MOVE)) return;
        if ((See(offsetBottom) ?? See(offsetTop)) is not { } gate) return;
        CheckForAttack(gate);
        // Never cleared, so he is taken out once, even if he sees the gate again after
        // SetCheckUpdateAgain.
        if (hasLeftTheFight) return;
        hasLeftTheFight = true;
        character.SetOutLevel();
        character.SetNotCheckUpdate();
    }

    /// <summary>
    /// Tests one hit only: if that has no gate among its parents, the result is null.
    /// </summary>
    EntranceSlidingGate? See(float height) =>
        Physics.Raycast((Transform.Position + Transform.Up * height).XY(), Vector2.UnitX, distane, layerMark, out var hit)
            ? hit.Collider.SceneObject.GetComponentInParent<EntranceSlidingGate>() : null;

    void CheckForAttack(EntranceSlidingGate gate)
    {
        character.CheckFlipWhenCollision(gate.SceneObject);
        // With the default range he strikes at 1.9, but at exactly 2 still runs.
        if (gate.Transform.Position.X - Transform.Position.X < attackRange) Prepare(gate);
        else
        {
            Transform.Position += Transform.Right * (speedMove * Time.Delta);
            character.Run();
        }
    }

    void Prepare(EntranceSlidingGate gate)
    {
        character.PrepareAttack();
        // By default the first blow lands after 0 + 0.7 seconds, later ones after 1 + 0.7.
        character.AfterUnlessDead(isFirstAttack ? 0 : delayAttackTwoHit, () =>
        {
            character.AttackGate();
            character.AfterUnlessDead(delayTimeUntilAttackHit, () => Hit(gate));
        });
        isFirstAttack = false;
    }

    void Hit(EntranceSlidingGate gate)
    {
        gate.GetAttack();
        if (gate.IsCanBreak) character.SetCheckUpdateAgain();
    }
}
