namespace Lavafall;

/// A drop of lava that has come to rest far from the others cools down: hardly anybody would see it, and it would still burn
/// gold and frighten kings. A drop of water that balances on a tip runs off.
public sealed class LoneDrops : GameComponent
{
    const float SecondsBetweenLooks = 1;
    const float RestingSpeed = 0.2f;

    /// Where nothing is so far to both sides, not even a little lower, it stands on a tip.
    const float Beside = 0.3f, Lower = 0.5f;

    const float Push = 1.2f;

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
        foreach (var drop in Runtime.Current.Scenes.FindAll<WaterCollision>()) RunOffTip(drop.SceneObject.Need<RigidBody>());
    }

    /// It may lean on a wall there.
    static void RunOffTip(RigidBody drop)
    {
        if (drop.Velocity.Length() >= RestingSpeed || IsHeld(-Beside) || IsHeld(Beside)) return;
        if (!IsWall(Beside)) drop.Velocity = new(Push, 0);
        else if (!IsWall(-Beside)) drop.Velocity = new(-Push, 0);

        bool IsWall(float side) => Physics.OverlapPoint(drop.Transform.Position2D + new Vector2(side, 0), Layers.Mask("Ground", "Pin")) != null;
        bool IsHeld(float side) => !IsWall(side) && Physics.Raycast(drop.Transform.Position2D + new Vector2(side, 0), -Vector2.UnitY, Lower,
            Layers.Mask("Ground", "Pin", "Water", "Stone", "Ball"), out _);
    }

    static bool IsAlone(LavaCollision drop) => drop.SceneObject.Need<RigidBody>().Velocity.Length() < RestingSpeed && !drop.IsOfPool;
}
