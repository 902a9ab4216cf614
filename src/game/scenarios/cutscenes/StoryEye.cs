namespace Lavafall;

/// The eye on a story, which its clip moves: it looks at the place of this object, and is as much nearer as this is larger than 1. So those
/// who act fill the picture. The next level finds the camera at rest.
public sealed class StoryEye : GameComponent
{
    protected override void OnStarted() => Look();
    protected override void LateTick() => Look();
    /// The last moment of a clip may have come after the last look.
    protected override void OnDisabled() => Look();

    void Look()
    {
        if (Camera.Main is not { } camera) return;
        camera.Transform.Position2D = Transform.Position2D;
        camera.Size = Camera.RestingSize / Transform.LocalScale.X;
    }
}
