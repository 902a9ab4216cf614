using Lavafall.Engine;

namespace Lavafall;

/// Beside something to tap: it waits while the player can't reach it, be it that the curtain still hides the level or
/// that a popup lies over it.
public sealed class PauseWhileCovered : EngineComponent
{
    TapProgressObject thing;

    protected override void WhenCreated()
    {
        thing = Need<TapProgressObject>();
        thing.PauseProgress();
    }

    protected override void EachFrame()
    {
        if (Pointer.IsInterfaceAt(Camera.Main!.WorldToScreen(Transform.Position2D))) thing.PauseProgress();
        else thing.ResumeProgress();
    }
}
