using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// Keeps a picture as large as the window, for what frames the whole view: the screen is only the middle of a wide one.
public sealed class WindowFrame : EngineComponent
{
    UIRect rect;

    protected override void WhenCreated() => rect = (UIRect)Transform;

    protected override void EachLateFrame() => rect.Size = Screen.Window.Size;
}
