/*
 * Writes, shifts or reads one or two of a transform's LocalEulerAngles. Set methods replace the
 * named angles and SetRelative methods add to them; the others are written back as they were read.
 * For pairs of angles, the overloads taking floats or a target end in the one with an in Vector2
 * parameter, where the assignment is made. That Vector2 holds the angles in the order of the
 * method's name, not by its own component names.
 */
using Lavafall.Engine;

namespace Orvane;

// Single axes of a transform: its angles in its parent, in degrees.
public static partial class C
{
    /// <summary>
    /// All three angles are assigned together, so the Y and Z that LocalEulerAngles gives at this
    /// moment are part of the new rotation.
    /// </summary>
    public static void SetLocalRotationX(this Transform transform, float x) =>
        transform.LocalEulerAngles = transform.LocalEulerAngles with { X = x };
    public static void SetLocalRotationY(this Transform transform, float y) =>
        transform.LocalEulerAngles = transform.LocalEulerAngles with { Y = y };
    public static void SetLocalRotationZ(this Transform transform, float z) =>
        transform.LocalEulerAngles = transform.LocalEulerAngles with { Z = z };

    /// <summary>
    /// Adds to the number of one angle and composes no rotations, so while other angles are not
    /// zero the result can differ from a turn about the transform's own axis. The sum is not
    /// wrapped here: 350 plus 20 is assigned as 370.
    /// </summary>
    public static void SetRelativeLocalRotationX(this Transform transform, float x) =>
        transform.LocalEulerAngles += new Vector3(x, 0, 0);
    public static void SetRelativeLocalRotationY(this Transform transform, float y) =>
        transform.LocalEulerAngles += new Vector3(0, y, 0);
    public static void SetRelativeLocalRotationZ(this Transform transform, float z) =>
        transform.LocalEulerAngles += new Vector3(0, 0, z);

    public static void SetLocalRotationXY(this Transform transform, in Vector2 v2) =>
        transform.LocalEulerAngles = transform.LocalEulerAngles with { X = v2.X, Y = v2.Y };
    public static void SetLocalRotationXY(this Transform transform, float x, float y) =>
        transform.SetLocalRotationXY(new Vector2(x, y));
    /// <summary>
    /// Takes the target's angles within its own parent; under differently turned parents, equal
    /// numbers still face different ways.
    /// </summary>
    public static void SetLocalRotationXY(this Transform transform, Transform target) =>
        transform.SetLocalRotationXY(new Vector2(target.LocalEulerAngles.X, target.LocalEulerAngles.Y));
    public static void SetRelativeLocalRotationXY(this Transform transform, in Vector2 v2) =>
        transform.LocalEulerAngles += new Vector3(v2, 0);
    public static void SetRelativeLocalRotationXY(this Transform transform, float x, float y) =>
        transform.SetRelativeLocalRotationXY(new Vector2(x, y));
    /// <summary>
    /// Adds the target's angles to the present ones instead of matching them: (10, 20, 30) with a
    /// target at (5, 15, 40) becomes (15, 35, 30).
    /// </summary>
    public static void SetRelativeLocalRotationXY(this Transform transform, Transform target) =>
        transform.SetRelativeLocalRotationXY(new Vector2(target.LocalEulerAngles.X, target.LocalEulerAngles.Y));

    /// <summary>
    /// The second component is the angle about Z: v2 = (45, 90) turns (10, 20, 30) into (45, 20,
    /// 90).
    /// </summary>
    public static void SetLocalRotationXZ(this Transform transform, in Vector2 v2) =>
        transform.LocalEulerAngles = transform.LocalEulerAngles with { X = v2.X, Z = v2.Y };
    public static void SetLocalRotationXZ(this Transform transform, float x, float z) =>
        transform.SetLocalRotationXZ(new Vector2(x, z));
    public static void SetLocalRotationXZ(this Transform transform, Transform target) =>
        transform.SetLocalRotationXZ(new Vector2(target.LocalEulerAngles.X, target.LocalEulerAngles.Z));
    /// <summary>
    /// Leaves the Y angle as read: v2 = (5, 15) takes (10, 20, 30) to (15, 20, 45).
    /// </summary>
    public static void SetRelativeLocalRotationXZ(this Transform transform, in Vector2 v2) =>
        transform.LocalEulerAngles += new Vector3(v2.X, 0, v2.Y);
    public static void SetRelativeLocalRotationXZ(this Transform transform, float x, float z) =>
        transform.SetRelativeLocalRotationXZ(new Vector2(x, z));
    public static void SetRelativeLocalRotationXZ(this Transform transform, Transform target) =>
        transform.SetRelativeLocalRotationXZ(new Vector2(target.LocalEulerAngles.X, target.LocalEulerAngles.Z));
    /// <summary>
    /// Packs Z into the Y of the result, so (10, 20, 30) gives (10, 30), in the order that
    /// SetLocalRotationXZ expects.
    /// </summary>
    public static Vector2 GetLocalRotationXZ(this Transform transform) =>
        new(transform.LocalEulerAngles.X, transform.LocalEulerAngles.Z);
    public static void GetLocalRotationXZ(this Transform transform, out Vector2 v2) =>
        v2 = transform.GetLocalRotationXZ();

    /// <summary>
    /// Here v2.X is the angle about Y and v2.Y the one about Z: (45, 90) turns (10, 20, 30) into
    /// (10, 45, 90).
    /// </summary>
    public static void SetLocalRotationYZ(this Transform transform, in Vector2 v2) =>
        transform.LocalEulerAngles = transform.LocalEulerAngles with { Y = v2.X, Z = v2.Y };
    public static void SetLocalRotationYZ(this Transform transform, float y, float z) =>
        transform.SetLocalRotationYZ(new Vector2(y, z));
    public static void SetLocalRotationYZ(this Transform transform, Transform target) =>
        transform.SetLocalRotationYZ(new Vector2(target.LocalEulerAngles.Y, target.LocalEulerAngles.Z));
    /// <summary>
    /// With v2 = (5, 15), (10, 20, 30) becomes (10, 25, 45).
    /// </summary>
    public static void SetRelativeLocalRotationYZ(this Transform transform, in Vector2 v2) =>
        transform.LocalEulerAngles += new Vector3(0, v2.X, v2.Y);
    public static void SetRelativeLocalRotationYZ(this Transform transform, float y, float z) =>
        transform.SetRelativeLocalRotationYZ(new Vector2(y, z));
    public static void SetRelativeLocalRotationYZ(this Transform transform, Transform target) =>
        transform.SetRelativeLocalRotationYZ(new Vector2(target.LocalEulerAngles.Y, target.LocalEulerAngles.Z));
    /// <summary>
    /// The angles about Y and Z come back as X and Y: (10, 20, 30) gives (20, 30).
    /// </summary>
    public static Vector2 GetLocalRotationYZ(this Transform transform) =>
        new(transform.LocalEulerAngles.Y, transform.LocalEulerAngles.Z);
    public static void GetLocalRotationYZ(this Transform transform, out Vector2 v2) =>
        v2 = transform.GetLocalRotationYZ();
}
