namespace Lavafall;

/// On what goes out when its figure dies: the glowing eyes of one that can't be seen yet, or the spell in a hand.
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
