namespace Lavafall.Engine.Drawing;

/// There is nothing to draw on. The message tells the player what to do.
public sealed class DisplayException(string message) : Exception(message);
