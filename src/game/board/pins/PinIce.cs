namespace Lavafall;

/// Frozen until lava has melted it.
public sealed class PinIce : PinElemental
{
    protected override void OnBodyCollisionEnterEvent(Contact contact)
    {
        base.OnBodyCollisionEnterEvent(contact);
        if (contact.SceneObject.GetComponent<IFluid>()?.GetFluidType() == EBallType.Fire) CountHit(1);
    }
}
