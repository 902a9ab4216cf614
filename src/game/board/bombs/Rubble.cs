namespace Lavafall;

/// What a blast has broken: it cracks, its pieces fly out of the fire, lie there for a moment and fall to dust, unless they stay.
/// They are in nobody's way.
public sealed class Rubble : GameComponent
{
    const float SecondsToCrack = 0.07f, SecondsToLie = 2, SecondsBetween = 0.12f, SecondsToFallApart = 0.2f;
    const float Speed = 5, Lift = 3.5f, Spin = 420, HalfStone = 0.2f;

    [Designer] RigidBody[] pieces;
    [Designer] ParticleSystem dust;
    [Designer] bool stays;
    /// A wall may stand in it, and end in another one above.
    [Designer] LayerMask floor;

    /// Out of a floor, to the middle of the wall.
    const int MostSteps = 4;

    readonly List<Collider> found = [];
    Vector2 middle;

    /// The bomb may have fallen a long way.
    internal static void Leave(SceneObject rubble, Transform place, SceneObject bomb) =>
        Leave(rubble, place, bomb.GetComponent<Bomb>()?.ExplosionCenter ?? bomb.Transform.Position2D);

    /// In the place of what has burst.
    internal static void Leave(SceneObject rubble, Transform place, Vector2 blast)
    {
        var pieces = rubble.Copy(place.Parent);
        (pieces.Transform.LocalPosition, pieces.Transform.LocalEulerAngles) = (place.LocalPosition, place.LocalEulerAngles);
        var broken = pieces.Need<Rubble>();
        broken.Stretch(place.LocalScale);
        broken.Burst(blast);
    }

    /// Each by itself: in a whole that is higher than wide, what tumbles would be bent to a splinter.
    void Stretch(Vector3 scale)
    {
        foreach (var piece in pieces)
            (piece.Transform.LocalPosition, piece.Transform.LocalScale) = (piece.Transform.LocalPosition * scale, piece.Transform.LocalScale * scale);
    }

    void Burst(Vector2 blast)
    {
        Tween.ShakePosition(Transform, new(0.05f, 0.05f, 0), SecondsToCrack);
        middle = default;
        foreach (var piece in pieces)
        {
            piece.Simulated = false;
            middle += piece.Transform.Position2D / pieces.Length;
        }
        After(SecondsToCrack, () =>
        {
            foreach (var piece in pieces) Throw(piece, blast);
            Dust(Transform.Position2D);
        });
        for (var i = 0; i < pieces.Length && !stays; i++)
        {
            var piece = pieces[i];
            After(SecondsToLie + i * SecondsBetween, () => FallApart(piece));
        }
    }

    void Throw(RigidBody piece, Vector2 blast)
    {
        for (var i = 0; i < MostSteps && Physics.OverlapCircle(piece.Transform.Position2D, HalfStone, floor, found) > 0; i++)
            piece.Transform.Position2D = Vector2.Lerp(piece.Transform.Position2D, middle, 0.5f);
        piece.Simulated = true;
        var away = piece.Transform.Position2D - blast;
        var speed = (away == default ? Vector2.UnitY : Vector2.Normalize(away)) * Speed * Blast.Luck();
        piece.Velocity = speed with { Y = MathF.Max(speed.Y, 0) + Lift * Blast.Luck() };       // not into the floor
        piece.AngularVelocity = Spin * (Blast.Luck() - 1) * 2;
    }

    void FallApart(RigidBody piece)
    {
        if (piece.GetComponent<Renderer>() is { } look) dust.SortingOrder = look.SortingOrder;         // what hides it hides its dust
        Dust(piece.Transform.Position2D);
        piece.SceneObject.ShrinkAway(SecondsToFallApart);
    }

    void Dust(Vector2 place)
    {
        dust.Transform.Position2D = place;
        dust.Play();
    }
}
