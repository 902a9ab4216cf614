/*
 * Turns a Transform by its world angles, one or two axes at a time. A setter reads EulerAngles,
 * replaces or adds the chosen components and assigns the full vector, so the other angles are
 * written again as they were read. The pair overloads for floats and for another Transform lead to
 * the Vector2 overload of the same name.
 */
namespace Orvane;

// Single axes of a transform: its world angles, in degrees.
public static partial class C
{
    extension(Transform transform)
    {
        // From world angles (0, 90, 0), passing 45 writes (45, 90, 0).
        public void SetRotationX(float x) => transform.EulerAngles = transform.EulerAngles with { X = x };
        public void SetRotationY(float y) => transform.EulerAngles = transform.EulerAngles with { Y = y };
        public void SetRotationZ(float z) => transform.EulerAngles = transform.EulerAngles with { Z = z };

        // The sum is made on the angle numbers, not by composing two rotations: 350 plus 20 is
        // assigned as 370.
        public void SetRelativeRotationX(float x) => transform.EulerAngles += new Vector3(x, 0, 0);
        public void SetRelativeRotationY(float y) => transform.EulerAngles += new Vector3(0, y, 0);
        public void SetRelativeRotationZ(float z) => transform.EulerAngles += new Vector3(0, 0, z);

        // One assignment carries both angles, so the transform isn't first turned about X alone.
        public void SetRotationXY(in Vector2 v2) =>
            transform.EulerAngles = transform.EulerAngles with { X = v2.X, Y = v2.Y };
        public void SetRotationXY(float x, float y) => transform.SetRotationXY(new Vector2(x, y));
        public void SetRotationXY(Transform target) => transform.SetRotationXY(target.EulerAngles.XY());
        public void SetRelativeRotationXY(in Vector2 v2) => transform.EulerAngles += new Vector3(v2, 0);
        public void SetRelativeRotationXY(float x, float y) => transform.SetRelativeRotationXY(new Vector2(x, y));
        // The target's world angles are an amount to add: a Y of 90 with a target Y of 45 becomes
        // 135.
        public void SetRelativeRotationXY(Transform target) => transform.SetRelativeRotationXY(target.EulerAngles.XY());

        // The second number of the pair is the Z angle; Y stays as read.
        public void SetRotationXZ(in Vector2 v2) =>
            transform.EulerAngles = transform.EulerAngles with { X = v2.X, Z = v2.Y };
        public void SetRotationXZ(float x, float z) => transform.SetRotationXZ(new Vector2(x, z));
        public void SetRotationXZ(Transform target) => transform.SetRotationXZ(target.EulerAngles.XZ());
        public void SetRelativeRotationXZ(in Vector2 v2) => transform.EulerAngles += new Vector3(v2.X, 0, v2.Y);
        public void SetRelativeRotationXZ(float x, float z) => transform.SetRelativeRotationXZ(new Vector2(x, z));
        public void SetRelativeRotationXZ(Transform target) => transform.SetRelativeRotationXZ(target.EulerAngles.XZ());
        public Vector2 GetRotationXZ() => transform.EulerAngles.XZ();
        public void GetRotationXZ(out Vector2 v2) => v2 = transform.GetRotationXZ();

        public void SetRotationYZ(in Vector2 v2) =>
            transform.EulerAngles = transform.EulerAngles with { Y = v2.X, Z = v2.Y };
        public void SetRotationYZ(float y, float z) => transform.SetRotationYZ(new Vector2(y, z));
        public void SetRotationYZ(Transform target) => transform.SetRotationYZ(target.EulerAngles.YZ());
        // v2.X is added to Y and v2.Y to Z, so (10, 0) changes only the Y angle.
        public void SetRelativeRotationYZ(in Vector2 v2) => transform.EulerAngles += new Vector3(0, v2.X, v2.Y);
        public void SetRelativeRotationYZ(float y, float z) => transform.SetRelativeRotationYZ(new Vector2(y, z));
        public void SetRelativeRotationYZ(Transform target) => transform.SetRelativeRotationYZ(target.EulerAngles.YZ());
        public Vector2 GetRotationYZ() => transform.EulerAngles.YZ();
        public void GetRotationYZ(out Vector2 v2) => v2 = transform.GetRotationYZ();
    }
}
