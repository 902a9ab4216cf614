namespace Lavafall;

/// Lava that rises from below until the level is decided, faster when the king is far above it.
public sealed class LavaShapeController : GameComponent, IHurries
{
    const float TimeToStop = 1;

    /// Its first and its last point are the bottom corners, which stay where they are.
    [Designer] ShapeRenderer spriteShapeController;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] float speed = 0.5f;
    [Designer] float distanceFlashRaise = 13;
    [Designer] float speedFlashRaise = 1;
    [Designer] PlayerRuntimeSetSO playerRuntimeSetSO;

    bool isRaise = true;

    public void StopRaise() => After(TimeToStop, () => isRaise = false);

    protected override void OnCreated() => Listen(winLevelEvent, loseLevelEvent, StopRaise);

    protected override void FixedTick()
    {
        if (!isRaise) return;
        var surface = spriteShapeController.Transform;
        var isFar = playerRuntimeSetSO.KingCharacter.Alive() is { } king
            && king.Transform.Position.Y - surface.Position.Y > distanceFlashRaise;
        var step = (isFar ? speedFlashRaise : speed) * DangerTime.Delta;
        surface.LocalPosition += new Vector3(0, step, 0);
        var down = new Vector2(0, -step);
        var last = spriteShapeController.PointCount - 1;
        spriteShapeController.SetPoint(0, spriteShapeController.GetPoint(0) + down);
        spriteShapeController.SetPoint(last, spriteShapeController.GetPoint(last) + down);
    }
}
