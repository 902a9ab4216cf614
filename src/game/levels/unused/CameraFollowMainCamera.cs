namespace Orvane.LevelSystem;

/// Lets a second camera see what the main one sees.
public class CameraFollowMainCamera : GameComponent
{
    protected override void LateTick()
    {
        if (Camera.Main is not { } main || GetComponent<Camera>() is not { } own) return;
        Transform.Position = main.Transform.Position;
        own.Size = main.Size;
    }
}
