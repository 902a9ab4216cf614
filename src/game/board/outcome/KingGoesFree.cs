namespace Lavafall;

/// When all enemies are defeated, nobody keeps the king locked in any longer: the pins on both sides of him slide out by
/// themselves, unless something leans on them.
public sealed class KingGoesFree : GameComponent
{
    const float Near = 2.2f, Air = 0.5f;

    [Designer] ScriptableEventNoParam showWinPopupEvent;
    [Designer] PlayerRuntimeSetSO playerRuntime;

    protected override void OnCreated() => Listen(showWinPopupEvent, Open);

    void Open()
    {
        if (playerRuntime.KingCharacter.Alive() is not { } king) return;
        foreach (var side in (ReadOnlySpan<Vector2>)[Vector2.UnitX, -Vector2.UnitX])
            if (Physics.FindObstacle(king.CenterPosition.XY(), side, Near, Layers.Mask("Ground", "Pin"), out var wall)
                && wall.SceneObject.GetComponentInParent<PinNormal>() is { IsMove: false } pin && !Holds(wall.Collider.Bounds)) pin.Leave();
    }

    static bool Holds(Rect pin)
    {
        var loose = new List<RayHit>();
        Physics.BoxcastAll(pin.Center, pin.Size + new Vector2(Air), 0, Vector2.UnitY, 0, Layers.Mask("Fire", "Water", "Stone", "Ball", "Gas"), loose);
        return loose.Count > 0;
    }
}
