namespace Lavafall;

/// Cuts the ropes that its trigger touches: a blade, a saw, a flame.
public sealed class ElementCutRope : GameComponent, IFieldHooks
{
    [Designer] LayerMask explodeMaskRope;

    protected override void OnTriggerEnter(Collider other)
    {
        if (explodeMaskRope.Contains(other.SceneObject.Layer) && other.GetComponent<RopeNode>() is { } link)
            link.CutByElement(other.ClosestPoint(link.Transform.Position2D).ToVector3(), isLastElement: true);
    }

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (explodeMaskRope == default)
            throw new InvalidOperationException("without \"Rope\" in explodeMaskRope it would cut nothing.");
    }
}
