/*
 * Changes single axes of a rectangle's anchored position, offsets and size delta, and works out
 * the size delta for a wanted size. Plain setters write back a copy with one axis replaced;
 * relative ones add a vector that is zero elsewhere. GetSizeDelta holds the one formula, and its
 * other forms call it and pass on all or one axis of its result.
 */
using Lavafall.Engine;

namespace Orvane;

// Single axes of an interface rectangle, and filling its parent.
public static partial class C
{
    public static void SetAnchoredPositionX(this UIRect rect, float x) =>
        rect.AnchoredPosition = rect.AnchoredPosition with { X = x };
    public static void SetAnchoredPositionY(this UIRect rect, float y) =>
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };
    /// <summary>
    /// Goes through AnchoredPosition3D, because AnchoredPosition is a Vector2 and has no Z.
    /// </summary>
    public static void SetAnchoredPositionZ(this UIRect rect, float z) =>
        rect.AnchoredPosition3D = rect.AnchoredPosition3D with { Z = z };
    public static void SetRelativeAnchoredPositionX(this UIRect rect, float x) =>
        rect.AnchoredPosition += new Vector2(x, 0);
    public static void SetRelativeAnchoredPositionY(this UIRect rect, float y) =>
        rect.AnchoredPosition += new Vector2(0, y);
    public static void SetRelativeAnchoredPositionZ(this UIRect rect, float z) =>
        rect.AnchoredPosition3D += new Vector3(0, 0, z);

    public static void SetOffsetMaxX(this UIRect rect, float x) => rect.OffsetMax = rect.OffsetMax with { X = x };
    public static void SetOffsetMaxY(this UIRect rect, float y) => rect.OffsetMax = rect.OffsetMax with { Y = y };
    public static void SetOffsetMinX(this UIRect rect, float x) => rect.OffsetMin = rect.OffsetMin with { X = x };
    public static void SetOffsetMinY(this UIRect rect, float y) => rect.OffsetMin = rect.OffsetMin with { Y = y };
    /// <summary>
    /// Adds to the present offset: an OffsetMax of (-10, -20) with an x of 5 becomes (-5, -20),
    /// while OffsetMin is not written.
    /// </summary>
    public static void SetRelativeOffsetMaxX(this UIRect rect, float x) => rect.OffsetMax += new Vector2(x, 0);
    public static void SetRelativeOffsetMaxY(this UIRect rect, float y) => rect.OffsetMax += new Vector2(0, y);
    public static void SetRelativeOffsetMinX(this UIRect rect, float x) => rect.OffsetMin += new Vector2(x, 0);
    public static void SetSetRelativeOffsetMinY(this UIRect rect, float y) => rect.OffsetMin += new Vector2(0, y);

    /// <summary>
    /// Takes a size delta, not a width. For a wanted width, pass that through GetSizeDeltaX first;
    /// the two are equal only where the anchors' span takes nothing from the parent.
    /// </summary>
    public static void SetSizeDeltaX(this UIRect rect, float x) => rect.SizeDelta = rect.SizeDelta with { X = x };
    public static void SetSizeDeltaY(this UIRect rect, float y) => rect.SizeDelta = rect.SizeDelta with { Y = y };
    public static void SetRelativeSizeDeltaX(this UIRect rect, float x) => rect.SizeDelta += new Vector2(x, 0);
    public static void SetRelativeSizeDeltaY(this UIRect rect, float y) => rect.SizeDelta += new Vector2(0, y);

    /// The size delta with which the rectangle gets this size, whatever its anchors are.
    public static Vector2 GetSizeDelta(this UIRect rect, in Vector2 size) =>
        size - ((UIRect)rect.Parent!).Size * (rect.AnchorMax - rect.AnchorMin);
    public static void GetSizeDelta(this UIRect rect, in Vector2 size, out Vector2 sizeDelta) =>
        sizeDelta = rect.GetSizeDelta(size);
    /// <summary>
    /// The zero is a filler for the height, and its result is dropped. With a parent 800 wide and
    /// anchors from 0 to 1, a width of 200 gives 200 - 800 * 1 = -600; with both anchors at the
    /// same x it gives 200. The rectangle needs a parent that is itself a UIRect, since the formula
    /// reads the parent's size.
    /// </summary>
    public static float GetSizeDeltaX(this UIRect rect, float sizeX) => rect.GetSizeDelta(new Vector2(sizeX, 0)).X;
    public static float GetSizeDeltaY(this UIRect rect, float sizeY) => rect.GetSizeDelta(new Vector2(0, sizeY)).Y;

    /// Covers the whole parent, upright and at its scale.
    public static void Fill(this UIRect source) => source.Fill();

    /// Moves the rectangle below a parent, as its last child, and covers it.
    public static void FillWithParent(this UIRect source, Transform parent, bool worldPositionStatys = true)
    {
        source.SetParent(parent, worldPositionStatys);
        source.Fill();
    }
}
