/*
 * Sets or adds to the LocalScale of a Transform on one, two or three axes. Single values are
 * spread over the chosen axes, while floats, and the scale of another Transform, are packed into a
 * Vector2 for the overload that writes. The SetRelative methods add to the scale and don't
 * multiply it, which matters when a caller thinks in factors.
 */
namespace Orvane;

// Single axes of a transform: its size in its parent.
public static partial class C
{
    extension(Transform transform)
    {
        // A scale of (1, 1, 1) becomes (3, 1, 1) when 3 is passed.
        public void SetScaleX(float x) => transform.LocalScale = transform.LocalScale with { X = x };
        public void SetScaleY(float y) => transform.LocalScale = transform.LocalScale with { Y = y };
        public void SetScaleZ(float z) => transform.LocalScale = transform.LocalScale with { Z = z };

        // Zero changes nothing here, and 1 adds a whole unit: a scale of 2 becomes 3.
        public void SetRelativeScaleX(float x) => transform.LocalScale += new Vector3(x, 0, 0);
        public void SetRelativeScaleY(float y) => transform.LocalScale += new Vector3(0, y, 0);
        public void SetRelativeScaleZ(float z) => transform.LocalScale += new Vector3(0, 0, z);

        // The three axes get the same value, so earlier differences in proportion are lost.
        public void SetScale(float value) => transform.LocalScale = new(value);
        // Adds the same amount on each axis, which alters the proportions of an uneven scale: (1,
        // 2, 4) plus 1 is (2, 3, 5).
        public void SetRelativeScale(float value) => transform.LocalScale += new Vector3(value);

        public void SetScaleXY(in Vector2 v2) =>
            transform.LocalScale = transform.LocalScale with { X = v2.X, Y = v2.Y };
        public void SetScaleXY(float x, float y) => transform.SetScaleXY(new Vector2(x, y));
        // Spreads the value over X and Y only; Z keeps its scale, unlike with SetScale.
        public void SetScaleXY(float value) => transform.SetScaleXY(new Vector2(value));
        public void SetScaleXY(Transform target) => transform.SetScaleXY(target.LocalScale.XY());
        public void SetRelativeScaleXY(in Vector2 v2) => transform.LocalScale += new Vector3(v2, 0);
        public void SetRelativeScaleXY(float x, float y) => transform.SetRelativeScaleXY(new Vector2(x, y));
        public void SetRelativeScaleXY(float value) => transform.SetRelativeScaleXY(new Vector2(value));
        // Adds the target's local scale: an X of 1 with a target X of 2 becomes 3.
        public void SetRelativeScaleXY(Transform target) => transform.SetRelativeScaleXY(target.LocalScale.XY());

        // v2.Y is the Z scale: (2, 5) sets X to 2 and Z to 5, and Y stays.
        public void SetScaleXZ(in Vector2 v2) =>
            transform.LocalScale = transform.LocalScale with { X = v2.X, Z = v2.Y };
        public void SetScaleXZ(float x, float z) => transform.SetScaleXZ(new Vector2(x, z));
        public void SetScaleXZ(float value) => transform.SetScaleXZ(new Vector2(value));
        public void SetScaleXZ(Transform target) => transform.SetScaleXZ(target.LocalScale.XZ());
        public void SetRelativeScaleXZ(in Vector2 v2) => transform.LocalScale += new Vector3(v2.X, 0, v2.Y);
        public void SetRelativeScaleXZ(float x, float z) => transform.SetRelativeScaleXZ(new Vector2(x, z));
        public void SetRelativeScaleXZ(float value) => transform.SetRelativeScaleXZ(new Vector2(value));
        public void SetRelativeScaleXZ(Transform target) => transform.SetRelativeScaleXZ(target.LocalScale.XZ());
        public Vector2 GetScaleXZ() => transform.LocalScale.XZ();
        public void GetScaleXZ(out Vector2 v2) => v2 = transform.GetScaleXZ();

        // The pair starts at Y: (2, 5) sets Y to 2 and Z to 5.
        public void SetScaleYZ(in Vector2 v2) =>
            transform.LocalScale = transform.LocalScale with { Y = v2.X, Z = v2.Y };
        public void SetScaleYZ(float y, float z) => transform.SetScaleYZ(new Vector2(y, z));
        public void SetScaleYZ(float value) => transform.SetScaleYZ(new Vector2(value));
        public void SetScaleYZ(Transform target) => transform.SetScaleYZ(target.LocalScale.YZ());
        public void SetRelativeScaleYZ(in Vector2 v2) => transform.LocalScale += new Vector3(0, v2.X, v2.Y);
        public void SetRelativeScaleYZ(float y, float z) => transform.SetRelativeScaleYZ(new Vector2(y, z));
        // Adds the value to Y and Z alike; X is left as it is.
        public void SetRelativeScaleYZ(float value) => transform.SetRelativeScaleYZ(new Vector2(value));
        public void SetRelativeScaleYZ(Transform target) => transform.SetRelativeScaleYZ(target.LocalScale.YZ());
        public Vector2 GetScaleYZ() => transform.LocalScale.YZ();
        public void GetScaleYZ(out Vector2 v2) => v2 = transform.GetScaleYZ();
    }
}
