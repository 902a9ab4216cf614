namespace Lavafall;

/// Kills who falls in. Of the king a figure rises, and then the level is lost.
public sealed class DeathZone : GameComponent
{
    /// From his middle. Two kings in one another are hard to tell apart.
    const float OverHisCrown = 1.7f;

    [Designer] CollisionComponent collision;
    [Designer] Vector3 PositionEnd = new(0, 10, 0);
    [Designer] float timeMoveKingDie = 4;
    [Designer] float timeDelayLoseLevel = 2;
    [Designer] Transform kingDieObject;
    [Designer] LossChannel loseLevelEvent;

    bool hasKing;

    protected override void OnCreated()
    {
        kingDieObject.SceneObject.SetActive(false);
        collision.actionTriggerEnter += OnEnter;
    }

    void OnEnter(SceneObject who)
    {
        if (who.GetComponentInParent<KingCharacter>() is { } king) Take(king);
        else if (who.Layer == BoardLayers.Enemy)
            who.GetComponentInParent<Character>()?.Lose(ECharacterDieReason.Normal);
    }

    /// He has more than one collider, but falls only once.
    void Take(KingCharacter king)
    {
        if (hasKing) return;
        hasKing = true;
        king.Die(ECharacterDieReason.DeathZone);
        if (king.State != ECharacterState.LOSE) return;
        kingDieObject.SceneObject.FadeIn();
        kingDieObject.Position = king.CenterPosition + new Vector3(0, OverHisCrown, 0);
        Tween.LocalPosition(kingDieObject, PositionEnd, timeMoveKingDie);
        After(timeDelayLoseLevel, () => loseLevelEvent.Raise(ELossReason.Pit, king.SceneObject, SceneObject));
    }
}
