namespace Lavafall;

/// A drop of lava that has come to rest far from the others cools down: hardly anybody would see it, and it would still burn
/// gold and frighten kings.
public sealed class LoneDrops : GameComponent
{
    const float SecondsBetweenLooks = 1.5f;
    const float RestingSpeed = 0.2f;

    /// So many drops within this distance are no pool.
    const int Few = 2;
    const float Neighbourhood = 0.5f;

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

    static bool IsAlone(LavaCollision drop) => drop.SceneObject.Need<RigidBody>().Velocity.Length() < RestingSpeed
        && LavaCollision.DropsAt(drop.Transform.Position2D, Neighbourhood) <= Few;
}
