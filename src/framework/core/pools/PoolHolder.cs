using Lavafall.Engine;

namespace Orvane;

/// The object below which a pool keeps its idle members, switched off. It is made when it is first needed and goes
/// with its scene or its parent; then the next use makes a new one.
sealed class PoolHolder(string name)
{
    Transform? root;
    Transform? parent;

    internal Transform Root(bool isInterface = false)
    {
        if (root.Alive() is { } present) return present;
        root = new SceneObject(name, isInterface: isInterface).Transform;
        if (parent.Alive() is not { } above) return root;
        if (root is UIRect rect) rect.FillWithParent(above, worldPositionStatys: false);
        else root.SetParent(above, keepWorldPlace: false);
        return root;
    }

    internal void SetParent(Transform? newParent, bool isInterface = false)
    {
        parent = newParent.Alive();
        Root(isInterface).Parent = parent;
    }

    internal void Keep(SceneObject member, bool isInterface = false)
    {
        member.Transform.Parent = Root(isInterface);
        member.SetActive(false);
    }

    internal void Destroy() => root.Alive()?.SceneObject.Destroy();
}
