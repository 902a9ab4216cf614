namespace Lavafall;

/// A splash is not yet a pour: single drops of lava go out on the king, and he hops and cries out. Only several within
/// a moment kill him, so that a late drop spoils no right solution.
public sealed class KingScald : GameComponent
{
    [Designer] int deadlyDrops = 4;
    /// Seconds within which they have to come.
    [Designer] float moment = 0.3f;
    [Designer] CharacterStateVariable cry;
    [Designer] float timeBetweenCries = 0.6f;

    KingCharacter king;
    KingCharacterState look;
    readonly Queue<float> splashes = new();
    float nextCry;

    /// False when this drop is one too many.
    internal bool Bears(LavaCollision drop)
    {
        if (!drop.SceneObject.ActiveSelf) return true;         // it went out a moment ago, and is told of by another collider
        while (splashes.Count > 0 && splashes.Peek() < Time.Now - moment) splashes.Dequeue();
        splashes.Enqueue(Time.Now);
        if (splashes.Count >= deadlyDrops) return false;
        drop.GoOut();
        CryOut();
        return true;
    }

    protected override void OnCreated()
    {
        king = Need<KingCharacter>();
        look = Need<KingCharacterState>();
    }

    void CryOut()
    {
        if (Time.Now < nextCry || king.IsSuperman || king.State is not (ECharacterState.IDLE or ECharacterState.MOVE)) return;
        nextCry = Time.Now + timeBetweenCries;
        look.PlayCustomState(cry, false, GoOn);
    }

    void GoOn()
    {
        if (king.State == ECharacterState.IDLE) look.PlayIdle(false);
        else if (king.State == ECharacterState.MOVE) look.PlayMove();
    }
}
