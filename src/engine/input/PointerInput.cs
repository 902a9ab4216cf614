namespace Lavafall.Engine;

/// Collects what the window or a test sends and delivers it at the start of a frame.
sealed class PointerInput
{
    internal void Deliver() { }
}
