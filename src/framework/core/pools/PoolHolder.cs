namespace Orvane;

/// The object below which a pool keeps its idle members, switched off. It is made when it is first needed and goes
/// with its scene or its parent; then the next use makes a new one. For things of the interface it is a rectangle
/// that fills its parent.
sealed class PoolHolder(string name, bool isInterface = false, bool keepsWorldPlace = false)
{
    Transform? root;
    Transform? parent;

    internal Transform Root
    {
        get
        {
            if (root.Alive() is { } present) return present;
            root = new SceneObject(name, isInterface: isInterface).Transform;
            root.SetParent(parent, keepsWorldPlace);
            if (root is UIRect rect) rect.Fill();
            return root;
        }
    }

    internal void SetParent(Transform? newParent)
    {
        parent = newParent;
        Root.Parent = newParent;
    }

    /// Switched off before it moves: a member whose old place is just being taken down would wake up again here.
    internal void Keep(SceneObject member)
    {
        member.SetActive(false);
        member.Transform.Parent = Root;
    }

    internal void Destroy() => root.Alive()?.SceneObject.Destroy();
}
