namespace Lavafall;

/// On the middle of a rope that a finger can cut: the way of the finger, across the rope. Gone with the cut, and not to be seen where
/// all is lost.
public sealed class CutMark : GameComponent
{
    const float Across = 90;

    [Designer] Rope rope;
    [Designer] Round round;

    protected override void LateTick()
    {
        if (!rope.CanBeCut || rope.GetNodes() is not { Count: > 0 } links)
        {
            SceneObject.SetActive(false);
            return;
        }
        Need<SpriteRenderer>().Enabled = round.IsOpen && !Spectacle.IsCauseLost;
        var link = links[links.Count / 2].Transform;
        Transform.Position2D = link.Position2D;
        Transform.EulerAngles = link.EulerAngles with { Z = link.EulerAngles.Z + Across };
    }
}
