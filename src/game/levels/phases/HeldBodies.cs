using Lavafall.Engine;

namespace Orvane.LevelSystem;

/// What lies on a board that slides: held on its place, or it would roll off.
sealed class HeldBodies
{
    readonly List<RigidBody> held = [];

    internal void Hold(Transform board)
    {
        foreach (var body in board.SceneObject.GetComponentsInChildren<RigidBody>())
            if (body is { Type: BodyType.Dynamic, Simulated: true })
            {
                body.Simulated = false;
                held.Add(body);
            }
    }

    internal void Release()
    {
        foreach (var body in held)
            if (body != null) body.Simulated = true;
        held.Clear();
    }
}
