using Lavafall.Engine;

namespace Lavafall;

/// The gate on the left of a board. Enemies can break it when the level allows it.
public sealed class EntranceSlidingGate : EngineComponent
{
    [Designer] bool isCanBreak;

    public bool IsCanBreak => isCanBreak;

    /// An enemy's blow.
    public void GetAttack()
    {
        if (isCanBreak) SceneObject.SetActive(false);
    }
}
