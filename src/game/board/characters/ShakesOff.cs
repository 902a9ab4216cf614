namespace Lavafall;

/// No king stands on somebody's head as if it were a floor: he sways there, and slides off ahead if he doesn't walk on, or backwards
/// if something is in his way.
public sealed class ShakesOff : GameComponent
{
    const float TimeBetweenLooks = 0.12f, Speed = 1.6f, Reach = 0.9f, Crown = 1.1f;

    /// Who only flies past isn't held up.
    const float Slow = 1, Flying = 2.5f;

    /// Degrees, and how fast he throws himself from one side to the other.
    const float Sway = 9, Haste = 16;

    readonly List<Collider> near = [];
    Character owner;
    Collider? skin;
    KingCharacter? rider;
    SkeletalAnimation? look;
    float nextLook, speed;

    protected override void OnStarted()
    {
        owner = Need<Character>();
        skin = owner.Parts.Feet?.GetComponent<Collider>();
    }

    protected override void Tick()
    {
        if (skin == null) return;
        if (Time.Now >= nextLook)
        {
            nextLook = Time.Now + TimeBetweenLooks;
            var found = owner.IsOver || owner.IsTeleporting ? null : FindRider(skin.Bounds);
            if (found != rider)
            {
                Lean(0);
                (rider, look) = (found, found?.SceneObject.GetComponentInChildren<SkeletalAnimation>());
                if (found != null) speed = IsBlocked(found) ? -Speed * found.Ahead.X : Speed * found.Ahead.X;
            }
        }
        if (rider.Alive() is not { } hero) return;
        Lean(hero.IsOver ? 0 : Sway * MathF.Sin(Time.Now * Haste));
        if (hero.State == ECharacterState.IDLE) hero.Walk(speed);
    }

    /// A pin may hang beside his crown only.
    static bool IsBlocked(KingCharacter hero) => IsBlockedAt(hero, 0) || IsBlockedAt(hero, Crown);

    static bool IsBlockedAt(KingCharacter hero, float height) =>
        Physics.FindObstacle(hero.Center.Position2D + new Vector2(0, height), hero.Ahead, Reach, Layers.Mask("Ground", "Pin"), out _);

    void Lean(float angle)
    {
        if (look.Alive() is { } figure) figure.Transform.LocalEulerAngles = new(0, 0, angle);
    }

    KingCharacter? FindRider(in Rect body)
    {
        Physics.OverlapCircle(new(body.Center.X, body.Max.Y), body.Width / 2, Layers.Mask("Player"), near);
        foreach (var one in near)
            if (!one.IsTrigger && one.Bounds.Min.Y >= body.Max.Y - body.Width / 2
                && one.Body is { Velocity: var speed } && MathF.Abs(speed.Y) < Slow && MathF.Abs(speed.X) < Flying
                && one.SceneObject.GetComponentInParent<KingCharacter>() is { IsOver: false } hero) return hero;
        return null;
    }
}
