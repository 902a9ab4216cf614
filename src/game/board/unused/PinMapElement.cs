namespace Lavafall;

/// For frames, decorations and props that move with the board.
public sealed class PinMapElement : GameComponent, IPinMap;
