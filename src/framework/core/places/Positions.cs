/*
 * Changes or reads one or two axes of a transform's world position and leaves the other axes as
 * they are. Plain setters assign a copy of Position with the named axes replaced; relative ones
 * add a vector that is zero on the others. For a pair of axes, the overloads that take two floats
 * or a target pack their values into a Vector2 and pass it to the overload that takes one. That
 * Vector2 holds the axes in the order of the method's name, so for XZ and YZ its Y stands for Z.
 */
using Lavafall.Engine;

namespace Orvane;

// Single axes of a transform: where it is in the world.
public static partial class C
{
    /// <summary>
    /// The with expression only makes a changed copy; the transform moves when that copy is
    /// assigned back. At (1, 2, 3), an x of 5 gives (5, 2, 3).
    /// </summary>
    public static void SetPositionX(this Transform transform, float x) =>
        transform.Position = transform.Position with { X = x };
    public static void SetPositionY(this Transform transform, float y) =>
        transform.Position = transform.Position with { Y = y };
    public static void SetPositionZ(this Transform transform, float z) =>
        transform.Position = transform.Position with { Z = z };

    /// <summary>
    /// Adds to the world position, so the way the transform is turned plays no part. At (1, 2, 3),
    /// an x of 5 gives (6, 2, 3), and a negative x goes the other way.
    /// </summary>
    public static void SetRelativePositionX(this Transform transform, float x) =>
        transform.Position += new Vector3(x, 0, 0);
    public static void SetRelativePositionY(this Transform transform, float y) =>
        transform.Position += new Vector3(0, y, 0);
    public static void SetRelativePositionZ(this Transform transform, float z) =>
        transform.Position += new Vector3(0, 0, z);

    public static void SetPositionXY(this Transform transform, in Vector2 v2) =>
        transform.Position = transform.Position with { X = v2.X, Y = v2.Y };
    public static void SetPositionXY(this Transform transform, float x, float y) =>
        transform.SetPositionXY(new Vector2(x, y));
    public static void SetPositionXY(this Transform transform, Transform target) =>
        transform.SetPositionXY(new Vector2(target.Position.X, target.Position.Y));
    public static void SetRelativePositionXY(this Transform transform, in Vector2 v2) =>
        transform.Position += new Vector3(v2, 0);
    public static void SetRelativePositionXY(this Transform transform, float x, float y) =>
        transform.SetRelativePositionXY(new Vector2(x, y));
    /// <summary>
    /// Adds the target's world position itself, not the distance to it: from (1, 2, 3), a target at
    /// (10, 20, 30) leads to (11, 22, 3).
    /// </summary>
    public static void SetRelativePositionXY(this Transform transform, Transform target) =>
        transform.SetRelativePositionXY(new Vector2(target.Position.X, target.Position.Y));

    /// <summary>
    /// The second component lands on Z: (7, 9) takes (1, 2, 3) to (7, 2, 9).
    /// </summary>
    public static void SetPositionXZ(this Transform transform, in Vector2 v2) =>
        transform.Position = transform.Position with { X = v2.X, Z = v2.Y };
    public static void SetPositionXZ(this Transform transform, float x, float z) =>
        transform.SetPositionXZ(new Vector2(x, z));
    public static void SetPositionXZ(this Transform transform, Transform target) =>
        transform.SetPositionXZ(new Vector2(target.Position.X, target.Position.Z));
    public static void SetRelativePositionXZ(this Transform transform, in Vector2 v2) =>
        transform.Position += new Vector3(v2.X, 0, v2.Y);
    public static void SetRelativePositionXZ(this Transform transform, float x, float z) =>
        transform.SetRelativePositionXZ(new Vector2(x, z));
    public static void SetRelativePositionXZ(this Transform transform, Transform target) =>
        transform.SetRelativePositionXZ(new Vector2(target.Position.X, target.Position.Z));
    public static Vector2 GetPositionXZ(this Transform transform) =>
        new(transform.Position.X, transform.Position.Z);
    public static void GetPositionXZ(this Transform transform, out Vector2 v2) =>
        v2 = transform.GetPositionXZ();

    /// <summary>
    /// Both components shift by one axis: (7, 9) takes (1, 2, 3) to (1, 7, 9).
    /// </summary>
    public static void SetPositionYZ(this Transform transform, in Vector2 v2) =>
        transform.Position = transform.Position with { Y = v2.X, Z = v2.Y };
    public static void SetPositionYZ(this Transform transform, float y, float z) =>
        transform.SetPositionYZ(new Vector2(y, z));
    public static void SetPositionYZ(this Transform transform, Transform target) =>
        transform.SetPositionYZ(new Vector2(target.Position.Y, target.Position.Z));
    public static void SetRelativePositionYZ(this Transform transform, in Vector2 v2) =>
        transform.Position += new Vector3(0, v2.X, v2.Y);
    public static void SetRelativePositionYZ(this Transform transform, float y, float z) =>
        transform.SetRelativePositionYZ(new Vector2(y, z));
    public static void SetRelativePositionYZ(this Transform transform, Transform target) =>
        transform.SetRelativePositionYZ(new Vector2(target.Position.Y, target.Position.Z));
    /// <summary>
    /// Packs Y and Z in the order that SetPositionYZ unpacks them, so the result can be handed back
    /// to it as it is.
    /// </summary>
    public static Vector2 GetPositionYZ(this Transform transform) =>
        new(transform.Position.Y, transform.Position.Z);
    public static void GetPositionYZ(this Transform transform, out Vector2 v2) =>
        v2 = transform.GetPositionYZ();
}
