namespace Lavafall;

/// A drop of lava that has come to rest far from the others cools down: hardly anybody would see it, and it would still burn
/// gold and frighten kings.
public sealed class LoneDrops : GameComponent
{
    const float SecondsBetweenLooks = 1;
    const float RestingSpeed = 0.2f;

    HashSet<LavaCollision> alone = [];
    float nextLook;

    protected override void Tick()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + SecondsBetweenLooks;
        var still = Runtime.Current.Scenes.FindAll<LavaCollision>().FindAll(IsAlone);
        foreach (var drop in still)
            if (alone.Contains(drop)) drop.GoOut();
        alone = [.. still];
    }

    static bool IsAlone(LavaCollision drop) => drop.SceneObject.Need<RigidBody>().Velocity.Length() < RestingSpeed && !drop.IsOfPool;
}
