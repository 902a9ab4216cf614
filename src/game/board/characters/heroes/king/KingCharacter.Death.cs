namespace Lavafall;

// How the king dies. The first death that he can't escape is the one that is shown.
public partial class KingCharacter
{
    void DieOfDrop(ECharacterDieReason typeDie) => Lose(typeDie, BaseFluidCollision.Killer);

    public virtual void TakeDameFromAttack(ECharacterDieReason typeDie, SceneObject by) => Lose(typeDie, by);
    public virtual void HandleOnSwallowed(SceneObject by) => Lose(ECharacterDieReason.Swallowed, by);

    /// Superpower doesn't keep him from mourning.
    protected override bool CanDieOf(ECharacterDieReason typeDie) =>
        (typeDie == ECharacterDieReason.Normal || base.CanDieOf(typeDie)) && !round.IsWonForGood;

    /// When a blow throws him back, the camera goes with him.
    protected override void ShowDeath(ECharacterDieReason typeDie)
    {
        look.PlayDeath(typeDie);
        if (typeDie != ECharacterDieReason.PoweredUpMeleeAttack) return;
        var (x, seconds) = FlyBack(distanceKnockBackBySuperEnemy);
        if (Camera.Main is { } camera) Tween.PositionX(camera.Transform, x, seconds);
    }

    protected override void AfterLose()
    {
        collision.StopCheck();
        TellLoss(round);
    }
}
