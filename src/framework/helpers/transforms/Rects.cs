/*
 * Changes single components of a UIRect's anchored position, offsets and size delta, either
 * replacing them or adding to them. It also works out the size delta for a wanted size from the
 * parent's size and the span between the anchors, so that calculation needs a parent that is
 * itself a UIRect. Filling a new parent first attaches the rectangle and then covers that parent.
 */
namespace Orvane;

// Single axes of an interface rectangle, and filling its parent.
public static partial class C
{
    extension(UIRect rect)
    {
        public void SetAnchoredPositionX(float x) => rect.AnchoredPosition = rect.AnchoredPosition with { X = x };
        public void SetAnchoredPositionY(float y) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };
        // AnchoredPosition has two components, so depth goes through AnchoredPosition3D.
        public void SetAnchoredPositionZ(float z) => rect.AnchoredPosition3D = rect.AnchoredPosition3D with { Z = z };
        public void SetRelativeAnchoredPositionX(float x) => rect.AnchoredPosition += new Vector2(x, 0);
        public void SetRelativeAnchoredPositionY(float y) => rect.AnchoredPosition += new Vector2(0, y);
        public void SetRelativeAnchoredPositionZ(float z) => rect.AnchoredPosition3D += new Vector3(0, 0, z);

        public void SetOffsetMaxX(float x) => rect.OffsetMax = rect.OffsetMax with { X = x };
        public void SetOffsetMaxY(float y) => rect.OffsetMax = rect.OffsetMax with { Y = y };
        public void SetOffsetMinX(float x) => rect.OffsetMin = rect.OffsetMin with { X = x };
        public void SetOffsetMinY(float y) => rect.OffsetMin = rect.OffsetMin with { Y = y };
        public void SetRelativeOffsetMaxX(float x) => rect.OffsetMax += new Vector2(x, 0);
        public void SetRelativeOffsetMaxY(float y) => rect.OffsetMax += new Vector2(0, y);
        public void SetRelativeOffsetMinX(float x) => rect.OffsetMin += new Vector2(x, 0);
        // Adds y to the vertical part of OffsetMin and leaves the horizontal part alone.
        public void SetSetRelativeOffsetMinY(float y) => rect.OffsetMin += new Vector2(0, y);

        public void SetSizeDeltaX(float x) => rect.SizeDelta = rect.SizeDelta with { X = x };
        public void SetSizeDeltaY(float y) => rect.SizeDelta = rect.SizeDelta with { Y = y };
        public void SetRelativeSizeDeltaX(float x) => rect.SizeDelta += new Vector2(x, 0);
        public void SetRelativeSizeDeltaY(float y) => rect.SizeDelta += new Vector2(0, y);

        /// The size delta with which the rectangle gets this size, whatever its anchors are.
        public Vector2 GetSizeDelta(in Vector2 size) =>
            size - ((UIRect)rect.Parent!).Size * (rect.AnchorMax - rect.AnchorMin);
        // With a parent of 800 by 600 and anchors from (0, 0) to (1, 1), a wanted size of (300,
        // 200) gives (-500, -400). Where the anchors coincide, the span is zero and the result is
        // the size itself.
        public void GetSizeDelta(in Vector2 size, out Vector2 sizeDelta) => sizeDelta = rect.GetSizeDelta(size);
        // The axes are worked out separately, so the zero for the height can't affect X.
        public float GetSizeDeltaX(float sizeX) => rect.GetSizeDelta(new Vector2(sizeX, 0)).X;
        public float GetSizeDeltaY(float sizeY) => rect.GetSizeDelta(new Vector2(0, sizeY)).Y;

        /// Covers the whole parent, upright and at its scale: the rectangle's own operation.
        public void Fill() => rect.Fill();

        /// Moves the rectangle below a parent, as its last child, and covers it.
        public void FillWithParent(Transform parent, bool worldPositionStatys = true)
        {
            // The parent must be set before filling, because Fill covers the parent that the
            // rectangle has at that moment.
            rect.SetParent(parent, worldPositionStatys);
            rect.Fill();
        }
    }
}
