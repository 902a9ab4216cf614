/*
 * Gives a Transform setters for one or two of its parent-relative angles, writing the remaining
 * axes back as they were read. The plain setters copy LocalEulerAngles, replace components and
 * assign the whole vector; the SetRelative ones add to it. For pairs, the float and Transform
 * overloads pack their input into a Vector2 and hand it to the Vector2 overload, which does the
 * reading and writing.
 */
namespace Orvane;

// Single axes of a transform: its angles in its parent, in degrees.
public static partial class C
{
    extension(Transform transform)
    {
        // Replaces the angle: from (10, 20, 30), passing 5 writes (5, 20, 30).
        public void SetLocalRotationX(float x) =>
            transform.LocalEulerAngles = transform.LocalEulerAngles with { X = x };
        public void SetLocalRotationY(float y) =>
            transform.LocalEulerAngles = transform.LocalEulerAngles with { Y = y };
        public void SetLocalRotationZ(float z) =>
            transform.LocalEulerAngles = transform.LocalEulerAngles with { Z = z };

        // Adds degrees to the present angle: from (10, 20, 30), passing 5 writes (15, 20, 30). A
        // negative value turns the other way.
        public void SetRelativeLocalRotationX(float x) => transform.LocalEulerAngles += new Vector3(x, 0, 0);
        public void SetRelativeLocalRotationY(float y) => transform.LocalEulerAngles += new Vector3(0, y, 0);
        public void SetRelativeLocalRotationZ(float z) => transform.LocalEulerAngles += new Vector3(0, 0, z);

        public void SetLocalRotationXY(in Vector2 v2) =>
            transform.LocalEulerAngles = transform.LocalEulerAngles with { X = v2.X, Y = v2.Y };
        public void SetLocalRotationXY(float x, float y) => transform.SetLocalRotationXY(new Vector2(x, y));
        public void SetLocalRotationXY(Transform target) => transform.SetLocalRotationXY(target.LocalEulerAngles.XY());
        public void SetRelativeLocalRotationXY(in Vector2 v2) => transform.LocalEulerAngles += new Vector3(v2, 0);
        public void SetRelativeLocalRotationXY(float x, float y) =>
            transform.SetRelativeLocalRotationXY(new Vector2(x, y));
        // Adds the target's angles to the present ones rather than matching them: an X of 10 with
        // a target X of 30 becomes 40.
        public void SetRelativeLocalRotationXY(Transform target) =>
            transform.SetRelativeLocalRotationXY(target.LocalEulerAngles.XY());

        // The pair is packed in axis order, so v2.Y carries the Z angle: (5, 7) sets X to 5 and Z
        // to 7.
        public void SetLocalRotationXZ(in Vector2 v2) =>
            transform.LocalEulerAngles = transform.LocalEulerAngles with { X = v2.X, Z = v2.Y };
        public void SetLocalRotationXZ(float x, float z) => transform.SetLocalRotationXZ(new Vector2(x, z));
        public void SetLocalRotationXZ(Transform target) => transform.SetLocalRotationXZ(target.LocalEulerAngles.XZ());
        public void SetRelativeLocalRotationXZ(in Vector2 v2) =>
            transform.LocalEulerAngles += new Vector3(v2.X, 0, v2.Y);
        public void SetRelativeLocalRotationXZ(float x, float z) =>
            transform.SetRelativeLocalRotationXZ(new Vector2(x, z));
        public void SetRelativeLocalRotationXZ(Transform target) =>
            transform.SetRelativeLocalRotationXZ(target.LocalEulerAngles.XZ());
        public Vector2 GetLocalRotationXZ() => transform.LocalEulerAngles.XZ();
        public void GetLocalRotationXZ(out Vector2 v2) => v2 = transform.GetLocalRotationXZ();

        // Here v2.X is the Y angle and v2.Y the Z angle, while X keeps its value.
        public void SetLocalRotationYZ(in Vector2 v2) =>
            transform.LocalEulerAngles = transform.LocalEulerAngles with { Y = v2.X, Z = v2.Y };
        public void SetLocalRotationYZ(float y, float z) => transform.SetLocalRotationYZ(new Vector2(y, z));
        public void SetLocalRotationYZ(Transform target) => transform.SetLocalRotationYZ(target.LocalEulerAngles.YZ());
        public void SetRelativeLocalRotationYZ(in Vector2 v2) =>
            transform.LocalEulerAngles += new Vector3(0, v2.X, v2.Y);
        public void SetRelativeLocalRotationYZ(float y, float z) =>
            transform.SetRelativeLocalRotationYZ(new Vector2(y, z));
        public void SetRelativeLocalRotationYZ(Transform target) =>
            transform.SetRelativeLocalRotationYZ(target.LocalEulerAngles.YZ());
        public Vector2 GetLocalRotationYZ() => transform.LocalEulerAngles.YZ();
        // Hands out the pair in the order that SetLocalRotationYZ takes, so it can be passed
        // straight back.
        public void GetLocalRotationYZ(out Vector2 v2) => v2 = transform.GetLocalRotationYZ();
    }
}
