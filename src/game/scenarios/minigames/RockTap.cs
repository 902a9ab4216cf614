namespace Lavafall;

/// A rock that swells with each tap until it cracks open: what comes out of it decides the level.
public sealed class RockTap : TapProgressObject
{
    const float Growth = 0.25f;

    float size;

    protected override void OnStarted() => size = Transform.LocalScale.X;

    protected override float Move(float progress)
    {
        Transform.LocalScale = new(size * (1 + Growth * progress));
        return 0;
    }
}
