/*
 * Writes, shifts or reads one or two axes of a transform's LocalPosition. Set methods replace the
 * named axes, SetRelative methods add to them, and the remaining axes keep their values. For pairs
 * of axes, the overloads taking floats or a target pack a Vector2 and pass it to the overload with
 * an in parameter, which does the writing. The pair is packed in the order of the method's name,
 * so the Y of that Vector2 may stand for z.
 */
using Lavafall.Engine;

namespace Orvane;

// Single axes of a transform: where it is in its parent.
public static partial class C
{
    /// <summary>
    /// The whole vector is read, one axis is replaced in a copy, and the copy is assigned back;
    /// with x = 9, (1, 2, 3) becomes (9, 2, 3).
    /// </summary>
    public static void SetLocalPositionX(this Transform transform, float x) =>
        transform.LocalPosition = transform.LocalPosition with { X = x };
    public static void SetLocalPositionY(this Transform transform, float y) =>
        transform.LocalPosition = transform.LocalPosition with { Y = y };
    public static void SetLocalPositionZ(this Transform transform, float z) =>
        transform.LocalPosition = transform.LocalPosition with { Z = z };

    /// <summary>
    /// Adds along the parent's axis, whatever way the transform itself is turned, and adds again at
    /// each call: x = 2 called twice moves 1 to 5.
    /// </summary>
    public static void SetRelativeLocalPositionX(this Transform transform, float x) =>
        transform.LocalPosition += new Vector3(x, 0, 0);
    public static void SetRelativeLocalPositionY(this Transform transform, float y) =>
        transform.LocalPosition += new Vector3(0, y, 0);
    public static void SetRelativeLocalPositionZ(this Transform transform, float z) =>
        transform.LocalPosition += new Vector3(0, 0, z);

    public static void SetLocalPositionXY(this Transform transform, in Vector2 v2) =>
        transform.LocalPosition = transform.LocalPosition with { X = v2.X, Y = v2.Y };
    public static void SetLocalPositionXY(this Transform transform, float x, float y) =>
        transform.SetLocalPositionXY(new Vector2(x, y));
    /// <summary>
    /// Copies the target's numbers without converting them between parents, so the two line up only
    /// where their parents' spaces agree.
    /// </summary>
    public static void SetLocalPositionXY(this Transform transform, Transform target) =>
        transform.SetLocalPositionXY(new Vector2(target.LocalPosition.X, target.LocalPosition.Y));
    public static void SetRelativeLocalPositionXY(this Transform transform, in Vector2 v2) =>
        transform.LocalPosition += new Vector3(v2, 0);
    public static void SetRelativeLocalPositionXY(this Transform transform, float x, float y) =>
        transform.SetRelativeLocalPositionXY(new Vector2(x, y));
    /// <summary>
    /// The target's local position serves as an offset here, not as a destination: (1, 2, 3) with a
    /// target at (10, 20, 30) becomes (11, 22, 3).
    /// </summary>
    public static void SetRelativeLocalPositionXY(this Transform transform, Transform target) =>
        transform.SetRelativeLocalPositionXY(new Vector2(target.LocalPosition.X, target.LocalPosition.Y));

    /// <summary>
    /// The second component goes to Z: v2 = (4, 5) turns (1, 2, 3) into (4, 2, 5).
    /// </summary>
    public static void SetLocalPositionXZ(this Transform transform, in Vector2 v2) =>
        transform.LocalPosition = transform.LocalPosition with { X = v2.X, Z = v2.Y };
    public static void SetLocalPositionXZ(this Transform transform, float x, float z) =>
        transform.SetLocalPositionXZ(new Vector2(x, z));
    public static void SetLocalPositionXZ(this Transform transform, Transform target) =>
        transform.SetLocalPositionXZ(new Vector2(target.LocalPosition.X, target.LocalPosition.Z));
    /// <summary>
    /// The zero in the middle keeps the height: v2 = (4, 5) moves (1, 2, 3) to (5, 2, 8).
    /// </summary>
    public static void SetRelativeLocalPositionXZ(this Transform transform, in Vector2 v2) =>
        transform.LocalPosition += new Vector3(v2.X, 0, v2.Y);
    public static void SetRelativeLocalPositionXZ(this Transform transform, float x, float z) =>
        transform.SetRelativeLocalPositionXZ(new Vector2(x, z));
    public static void SetRelativeLocalPositionXZ(this Transform transform, Transform target) =>
        transform.SetRelativeLocalPositionXZ(new Vector2(target.LocalPosition.X, target.LocalPosition.Z));
    /// <summary>
    /// Z comes back in the Y of the result, (1, 2, 3) giving (1, 3), which is the layout that
    /// SetLocalPositionXZ takes.
    /// </summary>
    public static Vector2 GetLocalPositionXZ(this Transform transform) =>
        new(transform.LocalPosition.X, transform.LocalPosition.Z);
    public static void GetLocalPositionXZ(this Transform transform, out Vector2 v2) =>
        v2 = transform.GetLocalPositionXZ();

    /// <summary>
    /// Both components move up one axis: v2.X is y and v2.Y is z, so (4, 5) turns (1, 2, 3) into
    /// (1, 4, 5).
    /// </summary>
    public static void SetLocalPositionYZ(this Transform transform, in Vector2 v2) =>
        transform.LocalPosition = transform.LocalPosition with { Y = v2.X, Z = v2.Y };
    public static void SetLocalPositionYZ(this Transform transform, float y, float z) =>
        transform.SetLocalPositionYZ(new Vector2(y, z));
    public static void SetLocalPositionYZ(this Transform transform, Transform target) =>
        transform.SetLocalPositionYZ(new Vector2(target.LocalPosition.Y, target.LocalPosition.Z));
    /// <summary>
    /// With v2 = (4, 5), (1, 2, 3) becomes (1, 6, 8).
    /// </summary>
    public static void SetRelativeLocalPositionYZ(this Transform transform, in Vector2 v2) =>
        transform.LocalPosition += new Vector3(0, v2.X, v2.Y);
    public static void SetRelativeLocalPositionYZ(this Transform transform, float y, float z) =>
        transform.SetRelativeLocalPositionYZ(new Vector2(y, z));
    public static void SetRelativeLocalPositionYZ(this Transform transform, Transform target) =>
        transform.SetRelativeLocalPositionYZ(new Vector2(target.LocalPosition.Y, target.LocalPosition.Z));
    /// <summary>
    /// Y comes back as X and Z as Y, so (1, 2, 3) gives (2, 3), ready for SetLocalPositionYZ.
    /// </summary>
    public static Vector2 GetLocalPositionYZ(this Transform transform) =>
        new(transform.LocalPosition.Y, transform.LocalPosition.Z);
    public static void GetLocalPositionYZ(this Transform transform, out Vector2 v2) =>
        v2 = transform.GetLocalPositionYZ();
}
