using Orvane;

namespace Lavafall;

/// One link of a rope that a finger, a blade or the king's hammer can cut.
public abstract class RopeNode : GameComponent
{
    /// The place tells on which side of the link the rope parts.
    public abstract void CutByMouse(Vector3 worldPoint, bool isLastElement);
    public abstract void CutByElement(Vector3 worldPosition, bool isLastElement);
}
