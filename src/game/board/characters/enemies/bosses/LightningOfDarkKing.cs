namespace Lavafall;

/// The bolt of a dark king, which runs along the floor and kills the king. It leaves its mark where it strikes.
public sealed class LightningOfDarkKing : GrowingRay
{
    [Designer] SceneObject circleLightning;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        circleLightning.SetActive(false);
    }

    protected override void Touch(RayHit hit)
    {
        if (hit.Collider.SceneObject.GetComponentInParent<KingCharacter>() is not { } king) return;
        if (!circleLightning.ActiveSelf)
        {
            circleLightning.Transform.Position = new(king.Transform.Position.X, hit.Point.Y, 0);
            circleLightning.SetActive(true);
        }
        king.Lose(ECharacterDieReason.Lightning, SceneObject);
    }
}
