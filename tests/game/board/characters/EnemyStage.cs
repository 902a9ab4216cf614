namespace Lavafall.Game.Tests.Characters;

/// The king at 0, and enemies who come to him.
public abstract class EnemyStage : KingStage
{
    protected static T Meet<T>(string template, float at) where T : Character
    {
        var one = Put(template, new(at, 0)).GetComponent<T>()!;
        if (at > 0) one.Flip();
        one.Init();
        return one;
    }

    /// The animation that he plays.
    protected static string Shown(Character one) =>
        one.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.AnimationName;
}
