namespace Lavafall;

/// An item of a quest: lava takes it, and the level with it.
public sealed class QuestItem : ReactingElement
{
    [Designer] EBallType ballType;
    [Designer] LossChannel loseLevelEvent;

    public static event CustomDelegate.GetParticleSystemAction? getFxEvent;

    public override EBallType GetFluidType() => ballType;

    private protected override Matter Element => Matter.Quest;
    private protected override ParticleSystem? GetFx() => getFxEvent?.Invoke();
    private protected override void LoseLevel(SceneObject burnt) => loseLevelEvent.Raise(ELossReason.Treasure, burnt);

    protected override void OnContactEnter(Contact contact) => HandleOnCollision(contact.SceneObject);
}
