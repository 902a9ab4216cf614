using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// Keeps a body of the solver and the transform of an object in one place: whichever has moved takes the other along.
sealed class BodyLink : IRostered
{
    /// Smaller differences come from rounding.
    const float SamePlace = 1e-5f;
    /// A script that turns something further than this in one step has flipped it, not swung it, in radians.
    const float WidestSwing = 1;

    readonly Component owner;
    Vector2 position;
    float angle;
    int seen;
    /// Where in its parent it stood after the last step, and how it was turned there.
    (Transform? Parent, Vector2 Place, float Turn) rest;

    internal BodyLink(Transform transform, BodyType type, Component owner)
    {
        this.owner = owner;
        Transform = transform;
        Body = Runtime.Current.Physics.World.CreateBody(type);
        Body.Owner = owner;
        Body.Simulated = false;
        Follow();
    }

    internal Transform Transform { get; }
    internal Body Body { get; }
    int IRostered.Slot { get; set; } = -1;

    /// The object's size and mirroring: from its own units to the body's.
    internal Matrix3x2 Form { get; private set; } = Matrix3x2.Identity;

    /// From the world to the body's units.
    internal Matrix3x2 FromWorld => Matrix3x2.CreateTranslation(-position) * Matrix3x2.CreateRotation(-angle);

    /// Grows whenever a script has changed the transform.
    internal int Changes { get; private set; }

    /// Whether the object wants to be in the world. One without size, or fallen off the board, is not in it all the same.
    internal bool IsWanted
    {
        get;
        set
        {
            if (field == value) return;
            Follow();
            Rest();             // it appears where it stands, and pushes nothing on its way there
            field = value;
            Body.Simulated = value && ShapeFit.HasSize(Form);
        }
    }

    internal void Enter(bool simulated)
    {
        Runtime.Current.Physics.Links.Add(this);
        IsWanted = simulated;
    }

    internal void Leave()
    {
        Runtime.Current.Physics.Links.Remove(this);
        IsWanted = false;
    }

    internal void Destroy()
    {
        Leave();
        Runtime.Current.Physics.World.Destroy(Body);
    }

    /// From a point in the object's own units to the body's.
    internal Vector2 ToBody(Vector2 local) => Vector2.Transform(local, Form);

    /// Takes over what scripts did to the transform.
    internal void Follow()
    {
        if (Transform.Changes == seen) return;
        Changes++;
        try { Read(); }
        catch (ArgumentException failure)
        {
            Log.Failure(failure, owner, "moving the body");
            seen = 0;           // to be looked at again; a body that moves freely puts its transform right
        }
    }

    void Read()
    {
        var toWorld = Transform.ToWorld;
        seen = Transform.Changes;
        var (place, turn) = (toWorld.Translation, AngleOf(toWorld));
        toWorld.Translation = default;
        Form = toWorld * Matrix3x2.CreateRotation(-turn);
        Body.Simulated = IsWanted && ShapeFit.HasSize(Form);
        if (IsAt(place, turn)) return;

        Body.Position = place;
        Body.Angle = turn;
        (position, angle) = (place, turn);
    }

    /// Begins a step. What a script has moved on its rails goes there as if it had a velocity, and carries others.
    /// Only its way within the parent counts: when the whole board moves, all that is on it moves along by itself.
    internal void Carry()
    {
        if (Body.Type != BodyType.Kinematic || !Body.Simulated || !ReferenceEquals(rest.Parent, Transform.Parent)) return;
        var from = rest.Parent?.TransformPoint(rest.Place) ?? rest.Place;
        var turned = Turn.Wrap((Transform.LocalEulerAngles.Z - rest.Turn) * Angles.ToRadians);
        if (rest.Parent is { WorldScale.X: < 0 }) turned = -turned;
        if (MathF.Abs(turned) > WidestSwing || IsAt(from, angle - turned)) return;
        Body.Position = from;
        Body.Angle = angle - turned;
        Body.MoveTo(position, angle);
    }

    /// Ends a step: the transform goes where the body is.
    internal void Write()
    {
        var (place, turn) = (Body.Position, Body.Angle);
        if (!IsAt(place, turn)) Write(place, turn, angle);
        Rest();
    }

    void Rest() => rest = (Transform.Parent, Transform.LocalPosition.XY(), Transform.LocalEulerAngles.Z);

    /// Another body further up has taken this object along. One that moves freely goes back to its own place.
    internal bool WriteAgain()
    {
        if (Transform.Changes == seen || Body.Type != BodyType.Dynamic) return false;
        Write(Body.Position, Body.Angle, AngleOf(Transform.ToWorld));
        return true;
    }

    void Write(Vector2 place, float turn, float before)
    {
        Transform.PutOnBoard(place, Turn.Wrap(turn - before) * Angles.ToDegrees);
        seen = Transform.Changes;
        (position, angle) = (place, turn);
    }

    bool IsAt(Vector2 place, float turn) =>
        (place - position).LengthSquared() < SamePlace * SamePlace
        && MathF.Abs(Turn.Wrap(turn - angle)) < SamePlace;

    /// By the y axis, since a mirrored object has its x axis turned round. One without height keeps its angle.
    float AngleOf(in Matrix3x2 toWorld) =>
        toWorld.M21 == 0 && toWorld.M22 == 0 ? angle : MathF.Atan2(-toWorld.M21, toWorld.M22);
}
