namespace Lavafall;

/// An item of a quest: lava takes it, and the level with it.
public sealed class QuestItem : ReactingElement
{
    [Designer] EBallType ballType;
    [Designer] LossChannel loseLevelEvent;

    public override EBallType GetFluidType() => ballType;

    internal void LoseLevel() => loseLevelEvent.Raise(ELossReason.Treasure, SceneObject);

    private protected override Kind Kind => Kind.Quest;

    protected override void OnContactEnter(Contact contact) => HandleOnCollision(contact.SceneObject);
}
