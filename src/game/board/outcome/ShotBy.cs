namespace Lavafall;

/// On something that has been shot or thrown: whose it is. What it does is his doing.
public sealed class ShotBy : GameComponent
{
    SceneObject? shooter;

    internal static void Mark(SceneObject shot, SceneObject shooter) => shot.AddComponent<ShotBy>().shooter = shooter;

    /// Who stands behind this, or the thing itself.
    internal static SceneObject? Behind(SceneObject? thing) =>
        thing?.GetComponentInParent<ShotBy>(includeInactive: true)?.shooter.Alive() ?? thing;
}
