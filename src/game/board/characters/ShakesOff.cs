namespace Lavafall;

/// No king stands on an enemy's head as if it were a floor: he sways there, and slides off ahead if he doesn't walk on.
public sealed class ShakesOff : GameComponent
{
    const float TimeBetweenLooks = 0.12f, Speed = 1.6f;

    /// Who only flies past isn't held up.
    const float Slow = 1, Flying = 2.5f;

    /// Degrees, and how fast he throws himself from one side to the other.
    const float Sway = 9, Haste = 16;

    readonly List<Collider> near = [];
    Character owner;
    Collider? skin;
    KingCharacter? rider;
    SkeletalAnimation? look;
    float nextLook;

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
            }
        }
        if (rider.Alive() is not { } hero) return;
        Lean(hero.IsOver ? 0 : Sway * MathF.Sin(Time.Now * Haste));
        if (hero.State == ECharacterState.IDLE) hero.Walk(Speed * hero.Ahead.X);
    }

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
