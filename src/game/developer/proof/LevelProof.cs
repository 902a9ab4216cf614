using Lavafall.Engine;

namespace Lavafall;

/// How this level is won, and how it is lost: the pins in the order in which they are pulled.
/// `--solve` shows the first line; a test plays both lines of every level.
public sealed class LevelProof : EngineComponent
{
    [Designer] ProofStep[] win = [];
    [Designer] ProofStep[] lose = [];

    public IReadOnlyList<ProofStep> Win => win;
    public IReadOnlyList<ProofStep> Lose => lose;
}

/// One pull, or a cut of a rope. In a template just the pin's name, or with a wait before it: { "pin": "pinLava", "wait": 1.5 }.
public sealed class ProofStep
{
    [Designer] SceneObject pin;
    [Designer] float? wait;

    public SceneObject Pin => pin;

    /// Seconds since the last pull. Without it, the board comes to rest first.
    public float? Wait => wait;
}
