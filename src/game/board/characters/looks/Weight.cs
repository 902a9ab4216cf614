using Lavafall.Engine.Drawing;

namespace Lavafall;

/// Lets one feel that a figure is heavy: it grows long in a fall, sinks into its knees where it lands, gathers itself before it
/// sets off or stops, and leans into its walk. Whoever walks off an edge or hops doesn't walk on in the air, and whoever is thrown
/// or falls far flails until he lands. Whoever is pushed while he stands has to step. It changes nothing but its looks.
public sealed class Weight : GameComponent
{
    const float Stiffness = 320, Damping = 16, Most = 0.2f, Least = 0.002f;
    const float Falling = 2.5f, Longer = 0.014f, Landing = 0.24f, HardestLanding = 2.4f;
    const float Walking = 1, SettingOff = 1;

    /// Degrees for each unit a second.
    const float Lean = 1.6f, MostLean = 8, LeanStiffness = 130, LeanDamping = 11, LeastLean = 0.05f;

    /// The mass of a figure that comes down like a stone of its size.
    const float AsHeavyAsStone = 80;

    /// Steeper than any slope on which one walks; and at the height of a hop, nobody rises or falls.
    const float OffTheGround = 1.7f, HeightOfHop = 0.17f;
    const int LeapTrack = 6;

    /// Whoever walks on finds no step lower than this.
    const float Deep = 0.6f, Knee = 0.4f, Topple = 26, LongestTopple = 1;

    /// Slower, his soles may slide. He takes a step to its end.
    const float Pushed = 0.7f, Step = 0.17f;

    /// Faster than any hop: he has been thrown, or falls far.
    const float Thrown = 7;

    /// Of the blow when he flies against something.
    const float ForceOfFlight = 0.5f, Flying = 3;

    /// Faster than anybody falls: he has been put elsewhere.
    const float Elsewhere = 40;

    /// The floor shakes so far around something heavy that comes down, and who stands there sinks into his knees.
    const float Tremor = 6, Shaken = 3.4f, MostShaken = 2.6f;

    [Designer] SkeletalAnimation figure;

    /// Closer to what carries him he stands on it.
    const float Sole = 0.15f;

    readonly LayerMask floors = Layers.Mask("Ground", "Pin", "Stone", "Ball"), lifts = Layers.Mask("Pin");

    Vector2 last, speed;
    /// How much longer he is than usual, and how fast that changes.
    float longer, change;
    Vector2 shown = Vector2.One;
    /// In degrees, forwards.
    float lean, leanChange, shownLean;
    Figure? owner;
    Overlay leap;
    float backOnGround, endOfStep, mass, leftFloor = float.NegativeInfinity;
    bool isThrown;

    protected override void OnCreated()
    {
        (owner, leap, mass) = (GetComponent<Figure>(), new(figure, LeapTrack), GetComponent<RigidBody>()?.Mass ?? 0);
        if (GetComponent<CharacterParts>()?.Feet is { } skin) skin.actionCollisionEnter2D += Hit;
    }

    protected override void OnEnabled()
    {
        (last, speed) = (Transform.Position2D, default);
        Thuds.Landed += Tremble;
    }

    protected override void OnDisabled() => Thuds.Landed -= Tremble;

    void Tremble(Vector2 place, float force)
    {
        var near = 1 - Vector2.Distance(place, Transform.Position2D) / Tremor;
        if (near > 0 && owner is { IsDead: false } && MathF.Abs(speed.Y) < Falling) change -= MathF.Min(force * near * Shaken, MostShaken);
    }

    /// Whoever flies against a pin sees stars, and the pin trembles. Whoever falls along one doesn't.
    void Hit(Contact hit)
    {
        var flies = isThrown && MathF.Max(MathF.Abs(hit.RelativeVelocity.X), -hit.RelativeVelocity.Y) > Flying;
        if (!flies || hit.Point.Y < Transform.Position.Y + Knee || hit.SceneObject.GetComponent<Pin>() is not { } pin) return;
        pin.Tremble();
        Thuds.Main?.Strike(hit.Point, ForceOfFlight);
    }

    protected override void LateTick()
    {
        var seconds = Time.Delta;
        if (seconds <= 0) return;
        var now = (Transform.Position2D - last) / seconds;
        last = Transform.Position2D;
        if (now.LengthSquared() > Elsewhere * Elsewhere) now = speed = default;
        Feel(now);
        speed = now;
        var topples = IsPastEdge(now);
        if (MathF.Abs(now.Y) > OffTheGround && !IsOnLift() || topples) backOnGround = Time.Now + HeightOfHop;
        if (MathF.Abs(now.X) > Pushed) endOfStep = Time.Now + Step;
        leap.Play(PoseInAir(MathF.Abs(now.Y)) is { Length: > 0 } pose ? pose
            : Time.Now < endOfStep && owner is { State: ECharacterState.IDLE, IsTeleporting: false } ? "shuffle" : "");

        var rest = now.Y < -Falling ? MathF.Min(-now.Y * Longer, Most) : 0;
        change += ((rest - longer) * Stiffness - change * Damping) * seconds;
        longer = Math.Clamp(longer + change * seconds, -Most, Most);
        Show(MathF.Abs(longer) < Least ? Vector2.One : new(1 - longer * 0.6f, 1 + longer));
        LeanInto(owner is { State: ECharacterState.MOVE } ? now.X * MathF.Sign(figure.Transform.ToWorld.M11) : 0, topples ? Topple : 0, seconds);
    }

    /// A wide body still rests on the edge when there is nothing below its feet: he loses his balance already. Who hops out of a hollow
    /// doesn't. Who flies, or walks in a story, has no floor at all. As he falls he is upright again: a narrow pit would cut his face.
    bool IsPastEdge(Vector2 speed)
    {
        if (speed.Y > OffTheGround) leftFloor = float.NegativeInfinity;
        if (MathF.Abs(speed.X) <= Pushed || owner is not { State: ECharacterState.MOVE, IsSuperman: false }) return false;
        var hasFloor = Physics.FindObstacle(Transform.Position2D + new Vector2(0, Knee), -Vector2.UnitY, Knee + Deep, floors, out _);
        if (hasFloor && speed.Y <= OffTheGround) leftFloor = Time.Now;
        return !hasFloor && speed.Y > -Falling && Time.Now < leftFloor + LongestTopple;
    }

    /// It goes as fast as he does.
    bool IsOnLift() => Physics.FindObstacle(Transform.Position2D + new Vector2(0, Knee), -Vector2.UnitY, Knee + Sole, lifts, out _);

    string PoseInAir(float speed)
    {
        isThrown = Time.Now < backOnGround && (isThrown || speed > Thrown);
        if (Time.Now >= backOnGround || owner is not { IsDead: false, IsSuperman: false, IsTeleporting: false } one) return "";
        return isThrown ? "thrown" : one.State == ECharacterState.MOVE ? "airborne" : "";
    }

    void LeanInto(float ahead, float further, float seconds)
    {
        var rest = Math.Clamp(ahead * Lean, -MostLean, MostLean) + further;
        leanChange += ((rest - lean) * LeanStiffness - leanChange * LeanDamping) * seconds;
        lean += leanChange * seconds;
        var next = MathF.Abs(lean) < LeastLean ? 0 : lean;
        if (next == shownLean) return;
        figure.Transform.LocalEulerAngles += new Vector3(0, 0, shownLean - next);
        shownLean = next;
    }

    void Feel(Vector2 now)
    {
        if (speed.Y < -Falling && now.Y > speed.Y / 2)
        {
            change -= MathF.Min(-speed.Y * Landing, HardestLanding);
            // Who has gone up in smoke falls unseen and unheard.
            if (owner != null && figure.Enabled) Thuds.Main?.Land(Transform.Position2D, Thuds.Force(mass / AsHeavyAsStone, -speed.Y));
        }
        if (MathF.Abs(now.X) > Walking != MathF.Abs(speed.X) > Walking) change -= SettingOff;
    }

    /// Others may change his size as well.
    void Show(Vector2 size)
    {
        if (size == shown) return;
        figure.Transform.LocalScale *= new Vector3(size / shown, 1);
        shown = size;
    }
}
