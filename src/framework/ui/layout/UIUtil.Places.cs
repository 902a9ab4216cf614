/*
 * Places elements once, by local position, and doesn't follow later changes: set sizes first, and
 * place the reference before its target. The side methods start from the reference's position and
 * add a share of the sizes; their edges meet as described when both positions mark the middle of
 * their rectangles. Most results go through SetLocalPosition, while the offset methods go through
 * PlaceBy, which also copes with a reference that is an ancestor.
 */
namespace Orvane.SceneFlow;

// Places. Beside a reference, a ratio of 0.5 lets the two touch; both must have the same parent.
public static partial class UIUtil
{
    /// <summary>
    /// Sets z to 0 whatever it was, and so do the methods built on it, even those that change just
    /// x or y.
    /// </summary>
    public static void SetLocalPosition(EngineComponent element, Vector2 place) =>
        element.Transform.LocalPosition = new(place, 0);

    public static void SetLocalPosition(EngineComponent element, float x, float y) =>
        SetLocalPosition(element, new(x, y));

    public static void SetLocalPositionX(EngineComponent element, float x) =>
        SetLocalPosition(element, Place(element) with { X = x });

    public static void SetLocalPositionY(EngineComponent element, float y) =>
        SetLocalPosition(element, Place(element) with { Y = y });

    public static void ChangeLocalPositionX(EngineComponent element, float change) =>
        element.Transform.SetRelativeLocalPositionX(change);

    public static void ChangeLocalPositionY(EngineComponent element, float change) =>
        element.Transform.SetRelativeLocalPositionY(change);

    /// Out of the screen, to the left.
    public static void HideUIElement(EngineComponent element, Vector2 canvasSize) =>
        ChangeLocalPositionX(element, -canvasSize.X);

    /// The offsets count in sizes of the two. The reference may also be above the target in the tree.
    public static void SetLocalPositionOfRectToAnotherRect(EngineComponent target, EngineComponent reference,
        Vector2 targetOffset, Vector2 referenceOffset) =>
        PlaceBy(target, reference, targetOffset * Size(target) + referenceOffset * Size(reference));

    /// <summary>
    /// Widths of 100 and 300 with both offsets at 0.5 give 50 + 150 = 200 to the right. The
    /// target's own y is lost: it takes that of the starting point.
    /// </summary>
    public static void SetLocalPositionOfRectToAnotherRectHorizontally(EngineComponent target,
        EngineComponent reference, float targetOffset, float referenceOffset) =>
        PlaceBy(target, reference, new(targetOffset * Size(target).X + referenceOffset * Size(reference).X, 0));

    public static void SetLocalPositionOfRectToAnotherRectVertically(EngineComponent target, EngineComponent reference,
        float targetOffset, float referenceOffset) =>
        PlaceBy(target, reference, new(0, targetOffset * Size(target).Y + referenceOffset * Size(reference).Y));

    /// <summary>
    /// A reference at x 10, 200 wide, and a target 100 wide give 10 + 300 * 0.5 = 160 at ratio 0.5,
    /// so both edges meet at 110. The target takes the reference's y.
    /// </summary>
    public static void SetLocalPositionToRightOf(EngineComponent target, EngineComponent reference, float ratio) =>
        SetLocalPosition(target, Place(reference) + AlongX(Size(reference) + Size(target)) * ratio);

    /// <summary>
    /// The difference of the widths keeps the target inside: in the same example x is 10 + 100 *
    /// 0.5 = 60, and both right edges lie at 110. Ratio 0 centres it.
    /// </summary>
    public static void SetLocalPositionToRightInOf(EngineComponent target, EngineComponent reference, float ratio) =>
        SetLocalPosition(target, Place(reference) + AlongX(Size(reference) - Size(target)) * ratio);

    public static void SetLocalPositionToLeftOf(EngineComponent target, EngineComponent reference, float ratio) =>
        SetLocalPositionToRightOf(target, reference, -ratio);

    public static void SetLocalPositionToLeftInOf(EngineComponent target, EngineComponent reference, float ratio,
        bool isKeepSelfPositionY = false)
    {
        // Read before the next call, which overwrites the target's y with the reference's.
        var y = Place(isKeepSelfPositionY ? target : reference).Y;
        SetLocalPositionToRightInOf(target, reference, -ratio);
        SetLocalPositionY(target, y);
    }

    public static void SetLocalPositionToTopOf(EngineComponent target, EngineComponent reference, float ratio) =>
        SetLocalPosition(target, Place(reference) + AlongY(Size(reference) + Size(target)) * ratio);

    public static void SetLocalPositionToBottomOf(EngineComponent target, EngineComponent reference, float ratio) =>
        SetLocalPositionToTopOf(target, reference, -ratio);

    /// <summary>
    /// With heights of 400 and 100, ratio 0.5 goes down by 150, so the bottom edges line up; a
    /// smaller ratio leaves the target higher.
    /// </summary>
    public static void SetLocalPositionAboveBottomOf(EngineComponent target, EngineComponent reference, float ratio) =>
        SetLocalPosition(target, Place(reference) - AlongY(Size(reference) - Size(target)) * ratio);

    /// <summary>
    /// The target's size doesn't count: at 0.5 its position lies on the reference's edge, half of
    /// it outside if that position is its middle. The switch binds tighter than the multiplication,
    /// so it picks the unit vector first; an unknown direction gives the reference's own position.
    /// </summary>
    public static void SetLocalPositionInsideOf(EngineComponent target, EngineComponent reference, Direction direction,
        float ratio) =>
        SetLocalPosition(target, Place(reference) + ratio * Size(reference) * direction switch
        {
            Direction.Up => Vector2.UnitY,
            Direction.Down => -Vector2.UnitY,
            Direction.Right => Vector2.UnitX,
            Direction.Left => -Vector2.UnitX,
            _ => Vector2.Zero,
        });

    static void PlaceBy(EngineComponent target, EngineComponent reference, Vector2 offset)
    {
        // A child's position counts from its parent, so adding the parent's own position would
        // shift it twice. Otherwise the start includes the reference's z, which the target takes
        // over.
        var start = IsBelow(target, reference) ? Vector3.Zero : reference.Transform.LocalPosition;
        target.Transform.LocalPosition = start + new Vector3(offset, 0);
    }

    static bool IsBelow(EngineComponent target, EngineComponent reference)
    {
        // Begins at the target itself, so an element that is its own reference counts as below and
        // is placed from zero.
        for (var above = target.Transform; above != null; above = above.Parent)
            if (above == reference.Transform) return true;
        return false;
    }

    static Vector2 Place(EngineComponent element) => element.Transform.LocalPosition.XY();
    /// <summary>
    /// Not SizeDelta, which is zero for an element stretched between its anchors, as SafeAreaBase
    /// does it.
    /// </summary>
    static Vector2 Size(EngineComponent element) => Rect(element).Size;
    static Vector2 AlongX(Vector2 way) => way with { Y = 0 };
    static Vector2 AlongY(Vector2 way) => way with { X = 0 };
}
