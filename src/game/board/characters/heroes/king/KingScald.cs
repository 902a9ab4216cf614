namespace Lavafall;

/// The king bears splashes of lava and crumbs of ice: they go out and break on him, and he hops and cries out.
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
    readonly Splashes splashes = new(), chills = new();
    float nextCry;

    /// A drop or a piece of ice has reached a hero, and he doesn't bear it.
    internal static bool IsTooMuch(Touch touch) => touch.Other.GetComponentInParent<KingScald>() is not { } king
        || !(touch.One is LavaCollision drop ? king.Bears(drop) : king.Bears((IceCollision)touch.One));

    /// False when this drop is one too many, or one of a pool, however thin: it looks like lava, so it burns like lava.
    internal bool Bears(LavaCollision drop)
    {
        if (drop.SceneObject.ActiveSelf && drop.IsOfPoolAbove(king.Bottom.Position.Y) || !splashes.Bear(drop, deadlyDrops, moment)) return false;
        CryOut();
        return true;
    }

    internal bool Bears(IceCollision piece)
    {
        if (!piece.SceneObject.ActiveSelf) return true;
        if (!chills.Bear(deadlyPieces, momentOfIce)) return false;
        piece.SceneObject.SetActive(false);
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
