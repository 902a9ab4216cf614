namespace Lavafall;

/// What ties the princess. As long as it is around her, she can't raise her hands through it.
public sealed class Ropes : GameComponent
{
    /// Over all gestures of who looks on.
    const int Track = 8;

    [Designer] SkeletalAnimation figure;

    Overlay arms;

    protected override void OnCreated() => arms = new(figure, Track);
    protected override void Tick() => arms.Play("tied");
    protected override void OnDisabled() => arms.Play("");
}
