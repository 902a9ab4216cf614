namespace Lavafall;

/// The king knows what hangs over him. While he waits, he starts now and then when only a pin holds the lava above his
/// head, and at once when nothing does. It changes nothing but his looks.
public sealed class KingCharacterFear : GameComponent
{
    const float TimeBetweenLooks = 0.2f, LongestView = 20;

    [Designer] CharacterStateVariable worry;
    /// With superpower he laughs at it.
    [Designer] CharacterStateVariable scorn;
    [Designer] LayerMask danger;
    /// He feels safe below it.
    [Designer] LayerMask cover;
    /// It holds the danger for the time being.
    [Designer] LayerMask support;
    [Designer] float timeBetweenStarts = 4;

    KingCharacter king;
    KingCharacterState look;
    float nextLook, nextStart;
    bool seesItFall;

    protected override void OnCreated()
    {
        king = Need<KingCharacter>();
        look = Need<KingCharacterState>();
        nextStart = Time.Now + timeBetweenStarts / 2;
    }

    protected override void Tick()
    {
        if (king.State != ECharacterState.IDLE || Time.Now < nextLook) return;
        nextLook = Time.Now + TimeBetweenLooks;
        if (!IsAbove(danger | cover)) return;
        var isFalling = IsAbove(danger | cover | support);
        if (Time.Now < nextStart && (seesItFall || !isFalling)) return;
        seesItFall = isFalling;
        nextStart = Time.Now + timeBetweenStarts;
        look.PlayCustomState(king.IsSuperman ? scorn : worry, false, CalmDown);
    }

    void CalmDown()
    {
        if (king.State == ECharacterState.IDLE) look.PlayIdle(false);
    }

    bool IsAbove(LayerMask seen) =>
        Physics.Raycast(king.Center.Position2D, Vector2.UnitY, LongestView, seen, out var hit)
            && danger.Contains(hit.Collider.SceneObject.Layer);
}
