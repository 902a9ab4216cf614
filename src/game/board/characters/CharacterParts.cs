namespace Lavafall;

/// Where a character or the king is touched: body and head feel what reaches them, the feet stand on the ground.
public sealed class CharacterParts : GameComponent
{
    static readonly Vector2 flat = new(1.7f, 1.05f);

    [Designer] Transform center;
    [Designer] CollisionComponent body;
    [Designer] CollisionComponent head;
    [Designer] CollisionComponent? feet;

    public Transform Center => center;
    public CollisionComponent Body => body;
    public CollisionComponent Head => head;
    public CollisionComponent? Feet => feet.Alive();

    public void SetLayer(string layer)
    {
        head.SceneObject.Layer = body.SceneObject.Layer = Layers.Index(layer);
        if (feet != null) feet.SceneObject.Layer = Layers.Index(layer);
    }

    /// What is dead lies on the floor and is in nobody's way, from the end of this frame on. Who only mourns `keepsFooting`, or
    /// he would sink into the stone on which he stands.
    public void LeaveTheLiving(bool keepsFooting = false)
    {
        if (IsActiveAndEnabled) StartRoutine(AtEndOfFrame());
        else SetLayer("Die");

        IEnumerator AtEndOfFrame()
        {
            yield return Wait.EndOfFrame;
            var footing = feet.Alive()?.SceneObject.Layer;
            SetLayer("Die");
            if (keepsFooting && footing is { } layer) feet!.SceneObject.Layer = layer;
            GetComponent<ChangeOrderRenderCharacterWhenLose>()?.ChangeOrder();
        }
    }

    /// Whoever has pressed him flat stands on him, and not in him.
    internal void LieFlat()
    {
        if (feet?.GetComponent<CapsuleCollider>() is not { } skin) return;
        (skin.Direction, skin.Size, skin.Offset) = (CapsuleDirection.Horizontal, flat, new(0, flat.Y / 2));
    }

    /// What touches him already is felt once more.
    public void FeelAnew()
    {
        if (body.GetComponent<Collider>() is not { } skin) return;
        skin.Enabled = false;
        skin.Enabled = true;
    }
}
