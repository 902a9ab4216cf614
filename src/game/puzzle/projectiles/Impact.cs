using Lavafall.Engine;

namespace Lavafall;

/// What a projectile leaves where it ends.
static class Impact
{
    const float Duration = 1;

    /// Shows the effect beside the projectile, so that it goes on when that one is gone.
    internal static void LeaveBehind(this Transform projectile, SceneObject effect)
    {
        effect.Transform.Parent = projectile.Parent;
        effect.ShowShortly();
    }

    internal static void ShowShortly(this SceneObject effect)
    {
        effect.SetActive(true);
        effect.Destroy(Duration);
    }
}
