namespace Lavafall;

/// What a projectile leaves where it ends.
static class Impact
{
    const float Duration = 1;

    /// Shows the effect beside the projectile, so that it goes on when that one is gone. Smoke rises and drops fall,
    /// whatever way the projectile was turned.
    internal static void LeaveBehind(this Transform projectile, SceneObject effect)
    {
        effect.Transform.Parent = projectile.Parent;
        effect.Transform.EulerAngles = Vector3.Zero;
        effect.ShowShortly();
    }

    internal static void ShowShortly(this SceneObject effect)
    {
        effect.SetActive(true);
        effect.Destroy(Duration);
    }
}
