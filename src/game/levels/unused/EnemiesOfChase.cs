/*
 * Derives two enemies from ButcherLevelSurvivor, one unchanged and one with its own attack.
 */
namespace Lavafall;

public sealed class GolemLevelSurvivor : ButcherLevelSurvivor;

/// He stabs, and leaves gates alone.
public sealed class JackMorvalkLevelSurvivor : ButcherLevelSurvivor
{
    /// <summary>
    /// Empty with no base call, so the inherited gate attack does not run.
    /// </summary>
    public override void PlayAttackGate() { }
    internal override bool BreaksGates => false;
    protected override void AttackNormal(IObjectChecker target) => MeleeAttack(target, ECharacterDieReason.Stabbed);
}
