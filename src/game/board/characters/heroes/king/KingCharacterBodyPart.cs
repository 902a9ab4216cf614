using Lavafall.Engine;

namespace Lavafall;

/// Where things stay on the king: his torch, and arrows.
public sealed class KingCharacterBodyPart : EngineComponent
{
    [Designer] Transform torch;
    [Designer] Transform body;

    public Transform Torch => torch;
    public Transform Body => body;
}
