using Lavafall.Engine;

namespace Orvane.LevelSystem;

/// Lets a second camera see what the main one sees.
public class CameraFollowMainCamera : EngineComponent
{
    protected override void EachLateFrame()
    {
        if (Camera.Main is not { } main || GetComponent<Camera>() is not { } own) return;
        Transform.Position = main.Transform.Position;
        own.Size = main.Size;
    }
}
