namespace Orvane.SceneFlow;

/// Keeps a picture as large as the window, for what frames the whole view: the screen is only the middle of a wide one.
public sealed class WindowFrame : GameComponent
{
    UIRect rect;

    protected override void OnCreated() => rect = (UIRect)Transform;

    protected override void LateTick() => rect.Size = Screen.Window.Size;
}
