namespace Lavafall;

/// A boulder that rolls up to somebody and stays there doesn't hide him: he stands before it. One that comes down on him does.
public sealed class BeforeStones : GameComponent
{
    const float TimeBetweenLooks = 0.12f, Middle = 1.5f, Reach = 1.2f, Slow = 2.5f;

    /// What is smaller hides nobody.
    const float Wide = 0.55f;

    /// Anything smaller has room beside his legs.
    const float AsWideAsHe = 1.1f;

    /// In the order in which things are drawn.
    const int Ahead = 4;

    [Designer] SkeletalAnimation figure;

    readonly List<Collider> near = [];
    bool isBefore;
    float nextLook;

    /// The boulder that rests beside him.
    internal Collider? Boulder => !isBefore ? null : near.Find(static one => one.Alive() is { Bounds.Width: >= AsWideAsHe });

    protected override void OnCreated()
    {
        if (GetComponent<Figure>() is { } owner) owner.HasDied += () => StepBack(owner);
    }

    protected override void Tick()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + TimeBetweenLooks;
        Stand(IsBesideStone());
    }

    /// Whoever has been struck down lies below it.
    void StepBack(Figure owner)
    {
        if (owner.OnlyMourns) return;
        Stand(false);
        Enabled = false;
    }

    void Stand(bool before)
    {
        if (before == isBefore) return;
        isBefore = before;
        figure.SortingOrder += before ? Ahead : -Ahead;
    }

    bool IsBesideStone()
    {
        Physics.OverlapCircle(Transform.Position2D + new Vector2(0, Middle), Reach, Layers.Mask("Stone"), near);
        near.RemoveAll(static one => one.IsTrigger || one.Bounds.Width < Wide);
        return near.Count > 0 && near.TrueForAll(static one => one.Body is not { } stone || stone.Velocity.Length() < Slow);
    }
}
