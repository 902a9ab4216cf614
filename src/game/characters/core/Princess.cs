using Lavafall.Engine;

namespace Lavafall;

/// The princess, who waits for the king to free her.
public class Princess : Character
{
    [Designer] bool isRooted = true;

    public bool IsRooted => isRooted;

    /// He has touched her a moment ago.
    public void RescuedByKing(SceneObject king) => throw new NotImplementedException();
}
