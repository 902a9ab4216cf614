namespace Lavafall;

/// On the glowing eyes of a figure that can't be seen yet: they go out when it dies.
public sealed class ClosesWithDeath : GameComponent
{
    Figure? owner;

    protected override void OnCreated()
    {
        owner = SceneObject.GetComponentInParent<Figure>();
        if (owner != null) owner.HasDied += GoOut;
    }

    protected override void OnDestroyed()
    {
        if (owner is not null) owner.HasDied -= GoOut;
    }

    void GoOut() => SceneObject.SetActive(false);
}
