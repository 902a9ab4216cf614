using Orvane;

namespace Lavafall;

/// One link of a rope that the finger can cut.
public abstract class RopeNode : GameComponent
{
    /// The place tells on which side of the link the rope parts.
    public abstract void CutByMouse(Vector3 worldPoint, bool isLastElement);
}
