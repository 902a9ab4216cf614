namespace Lavafall;

/// Where things stay on the king: his torch, and arrows.
public sealed class KingCharacterBodyPart : GameComponent
{
    [Designer] Transform torch;
    [Designer] Transform body;

    public Transform Torch => torch;
    public Transform Body => body;
}
