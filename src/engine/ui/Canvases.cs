namespace Lavafall.Engine;

/// All interface canvases: lays out what has changed, before the picture is drawn.
sealed class Canvases
{
    internal void Arrange() { }
}
