namespace Lavafall;

/// What is seen, heard and felt where something heavy comes down, anywhere on the board: a thud, dust that bursts to both sides,
/// cracks in the floor that fade, and a jolt of the picture, as strong as the blow. Once in the scene.
public sealed class Thuds : GameComponent
{
    const float Least = 0.1f, LeastToCrack = 0.5f, Strongest = 1.6f, HalfCrack = 0.5f, AboveFloor = 0.4f, Level = 0.06f;

    [Designer] ParticleSystem dust, cracks, stars;
    [Designer] LayerMask floor;
    /// Of the picture, by a blow of force 1.
    [Designer] Vector2 shake = new(0.05f, 0.16f);
    [Designer] float shakeSeconds = 0.3f;
    [Designer] Audio sound;
    [Designer] ScriptableEventAudio sfxPlayEvent;

    readonly List<Collider> found = [];

    /// Something heavy has come down there, with this force.
    internal static event Action<Vector2, float>? Landed;

    [field: PerGame] internal static Thuds? Main { get; private set; }

    protected override void OnEnabled() => Main = this;
    protected override void OnDisabled() => Main = null;

    /// 1 is that of a usual stone that falls through half the board.
    internal static float Force(float width, float speed) => width * speed * speed / 300;

    internal void Land(Vector2 place, float force)
    {
        if (force < Least) return;
        Jolt(force);
        Landed?.Invoke(place, force);
        sfxPlayEvent.Raise(sound);
        if (Physics.OverlapCircle(place, AboveFloor, Layers.Mask("Fire", "Water"), found) > 0) return;
        Show(dust, place, force);
        if (force >= LeastToCrack) Crack(place);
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
