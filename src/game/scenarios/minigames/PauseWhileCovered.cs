namespace Lavafall;

/// Beside something to tap: it waits while the player can't reach it, be it that the curtain still hides the level or
/// that a popup lies over it.
public sealed class PauseWhileCovered : GameComponent
{
    TapProgressObject thing;

    protected override void OnCreated()
    {
        thing = Need<TapProgressObject>();
        thing.PauseProgress();
    }

    protected override void Tick()
    {
        if (Pointer.IsInterfaceAt(Camera.Main!.WorldToScreen(Transform.Position2D))) thing.PauseProgress();
        else thing.ResumeProgress();
    }
}
