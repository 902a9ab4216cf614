namespace Lavafall.Engine;

/// The place of an interface object: a rectangle that hangs by anchors in the rectangle of its parent.
/// Anchors are parts of the parent's size from its left bottom corner; offsets are the distances of the own corners
/// from them. Sizes are canvas units, y grows upwards.
public sealed class UIRect : Transform
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f);
    Vector2 anchored, sizeDelta = new(100);
    float depth;

    // What arranges this rectangle or its children; the components enter themselves here while they are switched on.
    internal LayoutGroup? Group;
    internal SizeFitter? Fitter;
    internal bool LayoutDue;
    internal int LayoutRounds;

    public Vector2 AnchorMin { get => anchorMin; set => SetAnchors(value, anchorMax); }
    public Vector2 AnchorMax { get => anchorMax; set => SetAnchors(anchorMin, value); }

    /// The point of the own rectangle, in parts of its size, that is placed, turned and scaled about.
    public Vector2 Pivot { get => pivot; set => SetPivot(value, keepPlace: false); }

    /// How much larger this is than the distance of its anchors; simply the size when they are one point.
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            if (sizeDelta == value) return;
            sizeDelta = value;
            SizeChanged();
        }
    }

    /// Of the pivot, from its place between the anchors.
    public Vector2 AnchoredPosition
    {
        get => anchored;
        set
        {
            if (anchored == value) return;
            anchored = value;
            MarkStale();
        }
    }

    public Vector3 AnchoredPosition3D
    {
        get => new(anchored, depth);
        set
        {
            if (AnchoredPosition3D == value) return;
            (anchored, depth) = (value.XY(), value.Z);
            MarkStale();
        }
    }

    /// From the lower anchors to the left bottom corner.
    public Vector2 OffsetMin
    {
        get => anchored - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// From the upper anchors to the right top corner.
    public Vector2 OffsetMax
    {
        get => anchored + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// The actual size. Setting it leaves the anchors alone.
    public Vector2 Size
    {
        get => IsStretched ? ParentSize * (anchorMax - anchorMin) + sizeDelta : sizeDelta;
        set => SizeDelta = value - ParentSize * (anchorMax - anchorMin);
    }

    /// In own units, around the pivot.
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new(-size.X * pivot.X, -size.Y * pivot.Y, size.X, size.Y);
        }
    }

    internal bool IsStretched => anchorMin != anchorMax;
    Vector2 ParentSize => Parent is UIRect above ? above.Size : Vector2.Zero;

    public void SetAnchors(Vector2 min, Vector2 max)
    {
        if (anchorMin == min && anchorMax == max) return;
        (anchorMin, anchorMax) = (min, max);
        SizeChanged();
    }

    /// Either the offsets stay, and the rectangle moves; or it stays where it is on the screen.
    public void SetPivot(Vector2 value, bool keepPlace)
    {
        if (pivot == value) return;
        var place = LocalPosition;
        var way = (value - pivot) * Size * LocalScale.XY();
        pivot = value;
        if (keepPlace)
            PutInParent(place + Vector2.Transform(way, Matrix3x2.CreateRotation(LocalEulerAngles.Z * Angles.ToRadians))
                .ToVector3());
        else MarkStale();
    }

    /// Covers the whole parent, upright and at its scale.
    public void Fill()
    {
        SetAnchors(Vector2.Zero, Vector2.One);
        SetOffsets(Vector2.Zero, Vector2.Zero);
        (Pivot, AnchoredPosition3D) = (new(0.5f), Vector3.Zero);
        (EulerAngles, LocalScale) = (Vector3.Zero, Vector3.One);
    }

    public bool Contains(Vector2 world) =>
        Matrix3x2.Invert(ToWorld, out var back) && Rect.Contains(Vector2.Transform(world, back));

    /// Puts the rectangle into its parent by its distance from the left top corner. Layouts work with this.
    internal void PlaceFromTop(Vector2 corner, Vector2 size)
    {
        SetAnchors(Vector2.UnitY, Vector2.UnitY);
        SizeDelta = size;
        AnchoredPosition = new(corner.X + size.X * pivot.X, -corner.Y - size.Y * (1 - pivot.Y));
    }

    protected override Vector3 PlaceInParent() => new(AnchorPoint + anchored, depth);

    protected override void PutInParent(Vector3 place)
    {
        (anchored, depth) = (place.XY() - AnchorPoint, place.Z);
        MarkStale();
    }

    /// Where the anchored position counts from, in the parent's own units.
    Vector2 AnchorPoint
    {
        get
        {
            if (Parent is not UIRect above) return Vector2.Zero;
            var size = above.Size;
            return size * (anchorMin + (anchorMax - anchorMin) * pivot - above.pivot);
        }
    }

    internal override void CopyPlace(Transform from)
    {
        if (from is UIRect other)
        {
            (anchorMin, anchorMax, pivot) = (other.anchorMin, other.anchorMax, other.pivot);
            (anchored, sizeDelta, depth) = (other.anchored, other.sizeDelta, other.depth);
        }
        base.CopyPlace(from);
    }

    protected internal override void OnEnabled() => Layouts?.ContentChanged(this);
    protected internal override void OnDisabled() => Layouts?.ContentChanged(this);
    protected override void ChildrenChanged() => Layouts?.ContentChanged(this);

    void SetOffsets(Vector2 min, Vector2 max)
    {
        AnchoredPosition = min + (max - min) * pivot;
        SizeDelta = max - min;
    }

    void SizeChanged()
    {
        MarkStale();
        Layouts?.SizeChanged(this);
    }

    /// Sleeping templates are not laid out.
    Layouts? Layouts => SceneObject?.Scene != null ? Runtime.Current.Canvases.Layouts : null;
}
