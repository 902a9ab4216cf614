/*
 * Changes or reads one or two of a transform's world angles through EulerAngles. Setters read all
 * three angles, replace or add to the named ones, and assign all three back. For a pair of axes,
 * the float and target overloads build a Vector2 and leave the work to the overload that takes
 * one. The Vector2 follows the order of the method's name, so for YZ its X is the Y angle and its
 * Y is the Z angle.
 */
using Lavafall.Engine;

namespace Orvane;

// Single axes of a transform: its world angles, in degrees.
public static partial class C
{
    /// <summary>
    /// Replaces the angle whatever it was: angles of (10, 20, 30) with an x of 90 become (90, 20,
    /// 30). The other two are written back as they were read.
    /// </summary>
    public static void SetRotationX(this Transform transform, float x) =>
        transform.EulerAngles = transform.EulerAngles with { X = x };
    public static void SetRotationY(this Transform transform, float y) =>
        transform.EulerAngles = transform.EulerAngles with { Y = y };
    public static void SetRotationZ(this Transform transform, float z) =>
        transform.EulerAngles = transform.EulerAngles with { Z = z };

    /// <summary>
    /// Adds to the angle as a number and does not combine two rotations. The sum is assigned
    /// without wrapping: 350 plus 20 hands 370 to EulerAngles.
    /// </summary>
    public static void SetRelativeRotationX(this Transform transform, float x) =>
        transform.EulerAngles += new Vector3(x, 0, 0);
    public static void SetRelativeRotationY(this Transform transform, float y) =>
        transform.EulerAngles += new Vector3(0, y, 0);
    public static void SetRelativeRotationZ(this Transform transform, float z) =>
        transform.EulerAngles += new Vector3(0, 0, z);

    public static void SetRotationXY(this Transform transform, in Vector2 v2) =>
        transform.EulerAngles = transform.EulerAngles with { X = v2.X, Y = v2.Y };
    public static void SetRotationXY(this Transform transform, float x, float y) =>
        transform.SetRotationXY(new Vector2(x, y));
    /// <summary>
    /// Copies two of the target's world angles, so the parents of both transforms do not enter into
    /// it; the Z angle stays this transform's own.
    /// </summary>
    public static void SetRotationXY(this Transform transform, Transform target) =>
        transform.SetRotationXY(new Vector2(target.EulerAngles.X, target.EulerAngles.Y));
    public static void SetRelativeRotationXY(this Transform transform, in Vector2 v2) =>
        transform.EulerAngles += new Vector3(v2, 0);
    public static void SetRelativeRotationXY(this Transform transform, float x, float y) =>
        transform.SetRelativeRotationXY(new Vector2(x, y));
    /// <summary>
    /// Adds the target's angles to the present ones, not the difference between them: (10, 20, 30)
    /// with a target at (40, 50, 60) gives (50, 70, 30).
    /// </summary>
    public static void SetRelativeRotationXY(this Transform transform, Transform target) =>
        transform.SetRelativeRotationXY(new Vector2(target.EulerAngles.X, target.EulerAngles.Y));

    public static void SetRotationXZ(this Transform transform, in Vector2 v2) =>
        transform.EulerAngles = transform.EulerAngles with { X = v2.X, Z = v2.Y };
    public static void SetRotationXZ(this Transform transform, float x, float z) =>
        transform.SetRotationXZ(new Vector2(x, z));
    public static void SetRotationXZ(this Transform transform, Transform target) =>
        transform.SetRotationXZ(new Vector2(target.EulerAngles.X, target.EulerAngles.Z));
    /// <summary>
    /// The zero in the middle leaves the Y angle alone, and the second component goes to Z: (5, 15)
    /// takes (10, 20, 30) to (15, 20, 45).
    /// </summary>
    public static void SetRelativeRotationXZ(this Transform transform, in Vector2 v2) =>
        transform.EulerAngles += new Vector3(v2.X, 0, v2.Y);
    public static void SetRelativeRotationXZ(this Transform transform, float x, float z) =>
        transform.SetRelativeRotationXZ(new Vector2(x, z));
    public static void SetRelativeRotationXZ(this Transform transform, Transform target) =>
        transform.SetRelativeRotationXZ(new Vector2(target.EulerAngles.X, target.EulerAngles.Z));
    public static Vector2 GetRotationXZ(this Transform transform) =>
        new(transform.EulerAngles.X, transform.EulerAngles.Z);
    public static void GetRotationXZ(this Transform transform, out Vector2 v2) =>
        v2 = transform.GetRotationXZ();

    public static void SetRotationYZ(this Transform transform, in Vector2 v2) =>
        transform.EulerAngles = transform.EulerAngles with { Y = v2.X, Z = v2.Y };
    public static void SetRotationYZ(this Transform transform, float y, float z) =>
        transform.SetRotationYZ(new Vector2(y, z));
    public static void SetRotationYZ(this Transform transform, Transform target) =>
        transform.SetRotationYZ(new Vector2(target.EulerAngles.Y, target.EulerAngles.Z));
    /// <summary>
    /// Here v2.X is added to the Y angle and v2.Y to the Z angle: (5, 15) takes (10, 20, 30) to
    /// (10, 25, 45).
    /// </summary>
    public static void SetRelativeRotationYZ(this Transform transform, in Vector2 v2) =>
        transform.EulerAngles += new Vector3(0, v2.X, v2.Y);
    public static void SetRelativeRotationYZ(this Transform transform, float y, float z) =>
        transform.SetRelativeRotationYZ(new Vector2(y, z));
    public static void SetRelativeRotationYZ(this Transform transform, Transform target) =>
        transform.SetRelativeRotationYZ(new Vector2(target.EulerAngles.Y, target.EulerAngles.Z));
    /// <summary>
    /// The X of the result is the Y angle and its Y the Z angle, the order that SetRotationYZ
    /// expects.
    /// </summary>
    public static Vector2 GetRotationYZ(this Transform transform) =>
        new(transform.EulerAngles.Y, transform.EulerAngles.Z);
    public static void GetRotationYZ(this Transform transform, out Vector2 v2) =>
        v2 = transform.GetRotationYZ();
}
