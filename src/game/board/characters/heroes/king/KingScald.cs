namespace Lavafall;

/// A splash is not yet a pour, and a crumb no block of ice: single drops of lava go out on the king, single pieces of ice break,
/// and he hops and cries out. Only several within a moment kill him, so that a late one spoils no right solution, or one of a
/// pool, however thin: it looks like lava, so it burns like lava.
public sealed class KingScald : GameComponent
{
    [Designer] int deadlyDrops = 4;
    /// Seconds within which they have to come.
    [Designer] float moment = 0.3f;
    [Designer] int deadlyPieces = 3;
    [Designer] float momentOfIce = 1;
    [Designer] CharacterStateVariable cry;
    [Designer] float timeBetweenCries = 0.6f;

    KingCharacter king;
    KingCharacterState look;
    readonly Queue<float> splashes = new(), chills = new();
    float nextCry;

    /// A drop or a piece of ice has reached a hero, and he doesn't bear it.
    internal static bool IsTooMuch(Touch touch) => touch.Other.GetComponentInParent<KingScald>() is not { } king
        || !(touch.One is LavaCollision drop ? king.Bears(drop) : king.Bears((IceCollision)touch.One));

    /// False when this drop is one too many.
    internal bool Bears(LavaCollision drop)
    {
        if (!drop.SceneObject.ActiveSelf) return true;         // it went out a moment ago, and is told of by another collider
        if (drop.IsOfPool || !Bears(splashes, deadlyDrops, moment)) return false;
        drop.GoOut();
        return true;
    }

    internal bool Bears(IceCollision piece)
    {
        if (!piece.SceneObject.ActiveSelf) return true;
        if (!Bears(chills, deadlyPieces, momentOfIce)) return false;
        piece.SceneObject.SetActive(false);
        return true;
    }

    bool Bears(Queue<float> touches, int deadly, float within)
    {
        while (touches.Count > 0 && touches.Peek() < Time.Now - within) touches.Dequeue();
        touches.Enqueue(Time.Now);
        if (touches.Count >= deadly) return false;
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
