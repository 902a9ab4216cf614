using Lavafall.Engine;

namespace Lavafall;

/// The princess, who waits for the king to free her.
public class Princess : Character
{
    [Designer] Transform body;
    [Designer] bool isRooted = true;

    /// What hits her sticks here.
    public Transform Body => body;

    public bool IsRooted => isRooted;

    /// He has touched her a moment ago.
    public void RescuedByKing(SceneObject king) => throw new NotImplementedException();

    /// A spell has made a frog of her.
    public void LoseByTransToFrog() => throw new NotImplementedException();
}
