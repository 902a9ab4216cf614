namespace Lavafall.Engine;

/// Where an object is: its place in space here, its place among the other objects in Transform.Tree.cs.
/// The game is flat: x and y are the board, z only orders things.
/// Angles are degrees and read back in [0, 360); a turn of 180 about y mirrors, as a negative x scale does.
public partial class Transform : Component
{
    Vector3 localPosition, localAngles, localScale = Vector3.One;

    Matrix3x2 toWorld = Matrix3x2.Identity;
    float worldDepth, worldTurn;
    bool flat = true;            // nothing in the chain is tilted out of the board
    bool stale = true;

    /// Grows whenever the world place may have changed.
    public int Changes { get; private set; } = 1;

    public Vector3 LocalPosition
    {
        get => PlaceInParent();
        set
        {
            if (PlaceInParent() != value) PutInParent(value);
        }
    }

    public Vector3 LocalEulerAngles
    {
        get => localAngles;
        set
        {
            value = Angles.Wrap(value);
            if (localAngles == value) return;
            localAngles = value;
            MarkStale();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            MarkStale();
        }
    }

    public Vector3 Position
    {
        get
        {
            Refresh();
            return new(toWorld.M31, toWorld.M32, worldDepth);
        }
        set => LocalPosition = ToParent(value);
    }

    public Vector2 Position2D
    {
        get => Position.XY();
        set => Position = new(value, Position.Z);
    }

    public Vector3 EulerAngles
    {
        get
        {
            Refresh();
            return flat ? new(0, 0, worldTurn) : Angles.FromRotation(Rotation);
        }
        set => LocalEulerAngles = parent == null ? value
            : parent.IsFlat && value.X == 0 && value.Y == 0 ? new(0, 0, value.Z - parent.worldTurn)
            : Angles.FromRotation(Quaternion.Inverse(parent.Rotation) * Angles.ToRotation(value));
    }

    /// The turn about z in the world, in degrees.
    public float Turn
    {
        get => EulerAngles.Z;
        set => EulerAngles = EulerAngles with { Z = value };
    }

    public Quaternion Rotation
    {
        get
        {
            var own = Angles.ToRotation(localAngles);
            return parent == null ? own : parent.Rotation * own;
        }
    }

    /// Rotation only: a negative scale never mirrors these.
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// From this object's own units to the board's.
    public Matrix3x2 ToWorld
    {
        get
        {
            Refresh();
            return toWorld;
        }
    }

    /// How large one own unit is in the world; x is negative for a mirrored object.
    public Vector2 WorldScale
    {
        get
        {
            Refresh();
            var width = MathF.Sqrt(toWorld.M11 * toWorld.M11 + toWorld.M12 * toWorld.M12);
            var height = MathF.Sqrt(toWorld.M21 * toWorld.M21 + toWorld.M22 * toWorld.M22);
            return new(toWorld.GetDeterminant() < 0 ? -width : width, height);
        }
    }

    public Vector2 TransformPoint(Vector2 local) => Vector2.Transform(local, ToWorld);

    /// Zero when the object has no size: nothing can be told apart in it.
    public Vector2 InverseTransformPoint(Vector2 world) =>
        Matrix3x2.Invert(ToWorld, out var back) ? Vector2.Transform(world, back) : Vector2.Zero;

    /// Where the own origin lies in the parent. Interface rectangles work it out from their anchors.
    protected virtual Vector3 PlaceInParent() => localPosition;

    protected virtual void PutInParent(Vector3 place)
    {
        localPosition = place;
        MarkStale();
    }

    protected void MarkStale()
    {
        Changes++;
        if (stale) return;
        stale = true;
        foreach (var child in ChildList) child.MarkStale();
    }

    /// Where physics has taken the object: a place in the world, and degrees turned since the last one.
    internal void PutOnBoard(Vector2 place, float turned)
    {
        var mirrored = false;
        if (parent != null)
        {
            if (!Matrix3x2.Invert(parent.ToWorld, out var toParent)) return;      // everything in it has no size
            place = Vector2.Transform(place, toParent);
            mirrored = toParent.GetDeterminant() < 0;
        }
        PutInParent(new(place, PlaceInParent().Z));
        if (turned != 0)
            LocalEulerAngles = localAngles with { Z = localAngles.Z + (mirrored ? -turned : turned) };
    }

    internal virtual void CopyPlace(Transform from)
    {
        (localPosition, localAngles, localScale) = (from.localPosition, from.localAngles, from.localScale);
        MarkStale();
    }

    bool IsFlat
    {
        get
        {
            Refresh();
            return flat;
        }
    }

    /// Looks the same in the new parent. Between mirrored and other parents the turn changes its direction, too.
    void Restore(Vector3 place, Quaternion turn, Matrix3x2 shown)
    {
        Position = place;
        var angles = Angles.FromRotation(parent == null ? turn : Quaternion.Inverse(parent.Rotation) * turn);
        if (parent != null && Matrix3x2.Invert(parent.ToWorld, out var toParent)) shown *= toParent;
        var (width, height) = (new Vector2(shown.M11, shown.M12).Length(), new Vector2(shown.M21, shown.M22).Length());
        var (tiltedWidth, tiltedHeight) = (Angles.Cos(angles.Y), Angles.Cos(angles.X));
        if (localScale.Y < 0 != tiltedHeight < 0) height = -height;
        if (shown.GetDeterminant() < 0 != height < 0) width = -width;
        if (height != 0) angles.Z = MathF.Atan2(-shown.M21 / height, shown.M22 / height) * Angles.ToDegrees;
        LocalEulerAngles = Angles.Tidy(angles);
        LocalScale = new(tiltedWidth == 0 ? width : width / tiltedWidth,
            tiltedHeight == 0 ? height : height / tiltedHeight, localScale.Z);
    }

    Vector3 ToParent(Vector3 world)
    {
        if (parent == null) return world;
        return new(parent.InverseTransformPoint(world.XY()), world.Z - parent.Position.Z);
    }

    void Refresh()
    {
        if (!stale) return;
        var place = PlaceInParent();
        var own = Matrix3x2.CreateScale(localScale.X * Angles.Cos(localAngles.Y), localScale.Y * Angles.Cos(localAngles.X))
                  * Matrix3x2.CreateRotation(localAngles.Z * Angles.ToRadians);
        own.Translation = place.XY();
        flat = localAngles.X == 0 && localAngles.Y == 0;
        if (parent == null)
        {
            (toWorld, worldDepth, worldTurn) = (own, place.Z, localAngles.Z);
        }
        else
        {
            parent.Refresh();
            toWorld = own * parent.toWorld;
            worldDepth = parent.worldDepth + place.Z;
            worldTurn = Angles.Wrap(parent.worldTurn + localAngles.Z);
            flat &= parent.flat;
        }
        stale = false;
    }
}
