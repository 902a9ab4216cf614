namespace Lavafall;

/// What is seen and felt where something heavy comes down, anywhere on the board: dust that bursts to both sides, cracks in the
/// floor that fade, and a jolt of the picture, as strong as the blow. Once in the scene.
public sealed class Thuds : GameComponent
{
    const float LeastToCrack = 0.5f, Strongest = 1.6f, HalfCrack = 0.5f, AboveFloor = 0.4f, Level = 0.06f;

    [Designer] ParticleSystem dust, cracks, stars;
    [Designer] LayerMask floor;
    /// Of the picture, by a blow of force 1.
    [Designer] Vector2 shake = new(0.05f, 0.16f);
    [Designer] float shakeSeconds = 0.3f;

    [field: PerGame] internal static Thuds? Main { get; private set; }

    protected override void OnEnabled() => Main = this;
    protected override void OnDisabled() => Main = null;

    internal void Land(Vector2 place, float force)
    {
        Show(dust, place, force);
        if (force >= LeastToCrack) Crack(place);
        Jolt(force);
    }

    internal void Strike(Vector2 place, float force)
    {
        Show(stars, place, force);
        Jolt(force);
    }

    static void Show(ParticleSystem what, Vector2 place, float force)
    {
        what.Transform.Position2D = place;
        what.Transform.LocalScale = new(Math.Clamp(MathF.Sqrt(force), 0.6f, 1.3f));
        what.Play();
    }

    void Jolt(float force) => Camera.Main?.Shake(shake * MathF.Min(force, Strongest), shakeSeconds);

    /// Only a level floor that nothing moves has them, and not at its edge.
    void Crack(Vector2 place)
    {
        if (!IsFloor(place.X - HalfCrack) || !IsFloor(place.X + HalfCrack)) return;
        cracks.Transform.Position2D = place;
        cracks.Emit(1);

        bool IsFloor(float x) => Physics.Raycast(new(x, place.Y + AboveFloor), -Vector2.UnitY, 2 * AboveFloor, floor, out var ground)
            && MathF.Abs(ground.Point.Y - place.Y) < Level && ground.Collider.Body == null;
    }
}
