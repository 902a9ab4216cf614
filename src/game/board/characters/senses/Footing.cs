namespace Lavafall;

/// What somebody stands on, and who touches him.
sealed class Footing(CharacterParts parts)
{
    const float FloorReach = 0.1f, Leeway = 0.08f;

    /// Of his width: what touches him further out is a wall.
    const float Underside = 0.75f;

    readonly LayerMask floors = Layers.Mask("Ground", "Pin", "Stone");
    readonly LayerMask others = Layers.Mask("Player", "Enemy", "Collie");
    readonly LayerMask loose = Layers.Mask("Ball", "Player", "Enemy", "Collie");
    readonly List<Collider> under = [];
    readonly List<RayHit> touching = [];

    Collider? Body => parts.Feet?.GetComponent<Collider>();

    /// On the floor, on rubble, or on somebody else. Coins are no ground.
    internal bool IsOnGround()
    {
        if (parts.Feet is not { } feet
            || Physics.OverlapCircle(feet.Transform.Position2D, FloorReach, floors, under) > 0) return true;
        if (Body is not { } body) return false;
        var (corner, radius) = (body.Bounds.Min, body.Bounds.Size.X / 2);
        // Between the edges of a narrow gap there is nothing below his feet.
        var low = radius * Underside;
        if (Physics.OverlapCircle(corner + new Vector2(radius, low - Leeway), low, floors, under) > 0) return true;
        Physics.OverlapCircle(corner + new Vector2(radius), radius + Leeway, loose, under);
        foreach (var one in under)
            if (!one.IsTrigger && one != body
                && (one.SceneObject.Layer != BoardLayers.Ball || one.SceneObject.Tag == "Rock")) return true;
        return false;
    }

    /// Whose body touches his on this side, also above his head or below his feet, where eyes don't look.
    internal IObjectChecker? FindTouching(bool isRight, LayerMask seen)
    {
        if (Body is not { } body) return null;
        var place = body.Bounds;
        Physics.BoxcastAll(place.Center, place.Size + new Vector2(2 * Leeway), 0, default, 0, seen & others, touching);
        foreach (var hit in touching)
            if (!hit.Collider.IsTrigger && hit.Collider != body
                && hit.Collider.SceneObject.GetComponentInParent<IObjectChecker>() is { IsCompleted: false } other
                && other.Position.X >= place.Center.X == isRight) return other;
        return null;
    }
}
