namespace Lavafall;

/// Fills the gap between two links of a rope that is pulled long, so that nothing falls through.
public sealed class StretchBridge : GameComponent
{
    const float Thickness = 0.1f;

    // Designers' fields, because the copy that a cut makes needs its own.
    [Designer] Joint? joint;
    [Designer] CapsuleCollider? capCol;
    [Designer] RopeNode? thisNode;
    [Designer] RopeNode? thatNode;

    internal static void Build(Joint joint, RopeNode link, RopeNode before)
    {
        var bridge = link.SceneObject.AddComponent<StretchBridge>();
        (bridge.joint, bridge.thisNode, bridge.thatNode) = (joint, link, before);
        bridge.capCol = link.SceneObject.AddComponent<CapsuleCollider>();
        bridge.capCol.Direction = CapsuleDirection.Horizontal;
        bridge.capCol.Size = new(Thickness);
    }

    protected override void OnStarted()
    {
        foreach (var node in (ReadOnlySpan<RopeNode?>)[thisNode, thatNode])
            foreach (var collider in node!.SceneObject.GetComponents<Collider>())
                if (collider != capCol) capCol!.Ignore(collider);
    }

    protected override void LateTick()
    {
        if (joint == null || thisNode == null || thatNode == null)
        {
            capCol.Alive()?.Destroy();
            Destroy();
            return;
        }
        var here = thisNode.LeftEnd;
        var there = Transform.InverseTransformPoint(thatNode.Transform.TransformPoint(thatNode.RightEnd));
        capCol!.Offset = (here + there) / 2;
        capCol.Size = new(MathF.Max(MathF.Abs(there.X - here.X), Thickness), Thickness);
    }
}
