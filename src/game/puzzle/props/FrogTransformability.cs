using Lavafall.Engine;

namespace Lavafall;

/// Lets a spell turn somebody into a frog.
public sealed class FrogTransformability : EngineComponent
{
    public bool IsCanTransformed { get; set; } = true;
}
