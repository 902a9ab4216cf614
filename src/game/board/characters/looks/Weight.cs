using Lavafall.Engine.Drawing;

namespace Lavafall;

/// Lets one feel that a figure is heavy: it grows long in a fall, sinks into its knees where it lands, and gathers itself
/// before it sets off or stops. Whoever walks off an edge or hops doesn't walk on in the air. It changes nothing but its looks.
public sealed class Weight : GameComponent
{
    const float Stiffness = 320, Damping = 16, Most = 0.2f, Least = 0.002f;
    const float Falling = 2.5f, Longer = 0.014f, Landing = 0.24f, HardestLanding = 2.4f;
    const float Walking = 1, SettingOff = 1;

    /// Steeper than any slope on which one walks; and at the height of a hop, nobody rises or falls.
    const float OffTheGround = 1.7f, HeightOfHop = 0.13f;
    const int LeapTrack = 6;

    /// Faster than anybody falls: he has been put elsewhere.
    const float Elsewhere = 40;

    [Designer] SkeletalAnimation figure;

    Vector2 last, speed;
    /// How much longer he is than usual, and how fast that changes.
    float longer, change;
    Vector2 shown = Vector2.One;
    Figure? owner;
    Overlay leap;
    float backOnGround;

    protected override void OnCreated() => (owner, leap) = (GetComponent<Figure>(), new(figure, LeapTrack));

    protected override void OnEnabled() => (last, speed) = (Transform.Position2D, default);

    protected override void LateTick()
    {
        var seconds = Time.Delta;
        if (seconds <= 0) return;
        var now = (Transform.Position2D - last) / seconds;
        last = Transform.Position2D;
        if (now.LengthSquared() > Elsewhere * Elsewhere) now = default;
        Feel(now);
        speed = now;
        if (MathF.Abs(now.Y) > OffTheGround) backOnGround = Time.Now + HeightOfHop;
        leap.Play(Time.Now < backOnGround && owner is { IsDead: false, State: ECharacterState.MOVE } ? "airborne" : "");

        var rest = now.Y < -Falling ? MathF.Min(-now.Y * Longer, Most) : 0;
        change += ((rest - longer) * Stiffness - change * Damping) * seconds;
        longer = Math.Clamp(longer + change * seconds, -Most, Most);
        Show(MathF.Abs(longer) < Least ? Vector2.One : new(1 - longer * 0.6f, 1 + longer));
    }

    void Feel(Vector2 now)
    {
        if (speed.Y < -Falling && now.Y > speed.Y / 2) change -= MathF.Min(-speed.Y * Landing, HardestLanding);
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
