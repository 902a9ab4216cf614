namespace Lavafall;

/// Nobody keeps a boulder on his shoulders, or somebody who has fallen on him: he steps out from under it if there is floor, and it
/// slides down on the other side.
public sealed class StepAside : GameComponent
{
    const float TimeBetweenLooks = 0.12f, Speed = 1.6f, Slow = 2, Leeway = 0.08f;

    /// So near his middle, it can slide down on either side.
    const float Balanced = 0.3f;

    /// Beside him: as much floor as he needs, and as much air.
    const float Floor = 0.4f, Air = 0.12f, Knee = 0.5f;

    readonly List<Collider> near = [];
    Character owner;
    Collider? skin;
    RigidBody? load;
    float nextLook;
    int way;

    protected override void OnStarted()
    {
        owner = Need<Character>();
        skin = owner.Parts.Feet?.GetComponent<Collider>();
    }

    protected override void Tick()
    {
        if (owner.State != ECharacterState.IDLE || owner.IsTeleporting || skin == null) return;
        if (Time.Now >= nextLook)
        {
            nextLook = Time.Now + TimeBetweenLooks;
            load = FindLoad(skin.Bounds);
        }
        if (load.Alive() is not { } burden) return;
        owner.Walk(way * Speed);
        burden.Velocity = burden.Velocity with { X = -way * Speed };
    }

    RigidBody? FindLoad(Rect body)
    {
        var radius = body.Width / 2;
        var shoulders = new Vector2(body.Center.X, body.Max.Y - radius);
        Physics.OverlapCircle(shoulders, radius + Leeway, Layers.Mask("Stone", "Enemy"), near);
        foreach (var one in near)
        {
            if (one.IsTrigger || one == skin || one.Bounds.Center.Y <= body.Max.Y - radius / 2 || one.Body is not { } found
                || found.Velocity.Length() > Slow || !IsLoad(one.SceneObject)) continue;
            var aside = one.Bounds.Center.X - shoulders.X;
            way = aside > 0 ? -1 : 1;
            if (IsFree(body, way)) return found;
            way = -way;
            if (MathF.Abs(aside) < Balanced && IsFree(body, way)) return found;
        }
        return null;
    }

    static bool IsLoad(SceneObject one) => one.Tag == "Rock" || one.GetComponentInParent<Enemy>() is { IsDead: false };

    static bool IsFree(in Rect body, int way)
    {
        var knee = new Vector2(body.Center.X, body.Min.Y + Knee);
        var side = new Vector2(way, 0);
        return !Physics.Raycast(knee, side, body.Width / 2 + Air, Layers.Mask("Ground", "Pin", "Stone"), out _)
            && Physics.Raycast(knee + side * (body.Width / 2 + Floor), -Vector2.UnitY, 2 * Knee, Layers.Mask("Ground", "Pin"), out _);
    }
}
