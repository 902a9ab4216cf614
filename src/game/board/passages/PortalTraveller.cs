namespace Lavafall;

/// Lets its object travel through doors and portals: in a portal it shrinks away and grows again. Projectiles come out
/// the way the portal faces; everything else keeps its speed. Who has a body comes out around his middle, or below the
/// portal where that hangs at a ceiling.
public sealed class PortalTeleportablity : GameComponent, ITeleport
{
    const float Smallest = 0.01f;

    /// Of a figure, with his hat or crown.
    internal const float Middle = 1.3f;
    const float Height = 3.1f;

    Tween scaling;
    Vector2 velocity;
    float defaultScale;

    public SceneObject TeleportObject => SceneObject;

    public void PrepareTeleport(ETypeTeleport eType, float time)
    {
        defaultScale = Transform.LocalScale.Y;
        if (eType == ETypeTeleport.Portal) ScaleTo(Smallest, time);
        if (GetComponent<RigidBody>() is { } body)
        {
            velocity = body.Velocity;
            body.Simulated = false;
        }
        GetComponent<Figure>()?.PrepareTeleport(eType, time);
    }

    public void FinishTeleport(ETypeTeleport eType, float time, ETypePortalDirection eTypePortalDirection)
    {
        if (GetComponent<RigidBody>() is { } body)
        {
            body.Simulated = true;
            body.Velocity = velocity;
            if (GetComponent<Bullet>() != null) Leave(body, eTypePortalDirection);
            else if (GetComponent<Stone>() != null) Leave(body, turn: 0, -Vector2.UnitY);
            else if (eType == ETypeTeleport.Portal && GetComponent<Figure>() != null) ComeOut(body, time);
        }
        GetComponent<Figure>()?.FinishTeleport(eType, time);
        if (eType == ETypeTeleport.Portal) ScaleTo(defaultScale, time);
    }

    /// Feet first; he falls or walks when all of him is there.
    void ComeOut(RigidBody body, float time)
    {
        var solid = Layers.Mask("Ground", "Pin", "Stone");
        var portal = Transform.Position2D;
        var above = Physics.Raycast(portal, Vector2.UnitY, Height, solid, out var ceiling) ? ceiling.Distance : Height;
        var below = Physics.Raycast(portal, -Vector2.UnitY, Height, solid, out var floor) ? floor.Distance : Height;
        body.Simulated = false;
        Tween.PositionY(Transform, portal.Y - Math.Min(below, Math.Max(Middle, Height - above)), time).OnComplete(() => body.Simulated = true);
    }

    protected override void OnCreated() => defaultScale = Transform.LocalScale.Y;

    void Leave(RigidBody body, ETypePortalDirection way)
    {
        switch (way)
        {
            case ETypePortalDirection.Up: Leave(body, 90, Vector2.UnitY); break;
            case ETypePortalDirection.Down: Leave(body, -90, -Vector2.UnitY); break;
            case ETypePortalDirection.Left: Leave(body, 180, -Vector2.UnitX); break;
            default: Leave(body, 0, Vector2.UnitX); break;
        }
    }

    /// As fast as it came in along one of the axes.
    void Leave(RigidBody body, float turn, Vector2 way)
    {
        Transform.EulerAngles = new(0, 0, turn);
        body.Velocity = way * Math.Max(Math.Abs(velocity.X), Math.Abs(velocity.Y));
    }

    /// Somebody who faces left still does.
    void ScaleTo(float size, float time)
    {
        var side = Transform.LocalScale.X < 0 ? -1 : 1;
        scaling.Stop();
        scaling = Tween.Custom(Transform.LocalScale.Y, size, time,
            now => Transform.LocalScale = new(side * now, now, now), this);
    }
}
