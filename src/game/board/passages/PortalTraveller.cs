namespace Lavafall;

/// Lets its object travel through doors and portals: in a portal it shrinks away and grows again. Projectiles come out
/// the way the portal faces; everything else keeps its speed.
public sealed class PortalTeleportablity : GameComponent, ITeleport
{
    const float Smallest = 0.01f;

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
        }
        GetComponent<Figure>()?.FinishTeleport(eType, time);
        if (eType == ETypeTeleport.Portal) ScaleTo(defaultScale, time);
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
