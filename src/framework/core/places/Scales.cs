/*
 * Changes or reads one, two or all three axes of a transform's local scale. Plain setters replace
 * the named axes, and relative ones add to them; none of them multiplies. For a pair of axes, the
 * overloads that take floats or a target build a Vector2 and call the overload that takes one,
 * which alone assigns LocalScale. In that Vector2 the axes stand in the order of the method's
 * name, so for XZ and YZ its Y is the Z scale.
 */
using Lavafall.Engine;

namespace Orvane;

// Single axes of a transform: its size in its parent.
public static partial class C
{
    /// <summary>
    /// Replaces the factor for one axis: (1, 2, 3) with an x of 5 becomes (5, 2, 3).
    /// </summary>
    public static void SetScaleX(this Transform transform, float x) =>
        transform.LocalScale = transform.LocalScale with { X = x };
    public static void SetScaleY(this Transform transform, float y) =>
        transform.LocalScale = transform.LocalScale with { Y = y };
    public static void SetScaleZ(this Transform transform, float z) =>
        transform.LocalScale = transform.LocalScale with { Z = z };

    /// <summary>
    /// An amount to add, not a factor: a scale of 2 with an x of 0.5 becomes 2.5, not 1. So 0 is
    /// the value that changes nothing, and 1 makes the factor larger by one.
    /// </summary>
    public static void SetRelativeScaleX(this Transform transform, float x) =>
        transform.LocalScale += new Vector3(x, 0, 0);
    public static void SetRelativeScaleY(this Transform transform, float y) =>
        transform.LocalScale += new Vector3(0, y, 0);
    public static void SetRelativeScaleZ(this Transform transform, float z) =>
        transform.LocalScale += new Vector3(0, 0, z);

    /// <summary>
    /// Gives all three axes the same factor, so proportions set before are lost: (1, 2, 3) with 2
    /// becomes (2, 2, 2).
    /// </summary>
    public static void SetScale(this Transform transform, float value) => transform.LocalScale = new(value);
    /// <summary>
    /// Adds the same amount to each axis, which keeps the differences between them but not their
    /// ratios: (1, 2, 3) with 1 becomes (2, 3, 4). A negative amount larger than an axis takes that
    /// axis below zero, as nothing here clamps it.
    /// </summary>
    public static void SetRelativeScale(this Transform transform, float value) =>
        transform.LocalScale += new Vector3(value);

    public static void SetScaleXY(this Transform transform, in Vector2 v2) =>
        transform.LocalScale = transform.LocalScale with { X = v2.X, Y = v2.Y };
    public static void SetScaleXY(this Transform transform, float x, float y) =>
        transform.SetScaleXY(new Vector2(x, y));
    /// <summary>
    /// One value serves both axes, while Z keeps its own: (1, 2, 3) with 5 becomes (5, 5, 3).
    /// </summary>
    public static void SetScaleXY(this Transform transform, float value) =>
        transform.SetScaleXY(new Vector2(value));
    /// <summary>
    /// Copies the target's local factors. Below parents of different scale, the two can still
    /// differ in size in the world.
    /// </summary>
    public static void SetScaleXY(this Transform transform, Transform target) =>
        transform.SetScaleXY(new Vector2(target.LocalScale.X, target.LocalScale.Y));
    public static void SetRelativeScaleXY(this Transform transform, in Vector2 v2) =>
        transform.LocalScale += new Vector3(v2, 0);
    public static void SetRelativeScaleXY(this Transform transform, float x, float y) =>
        transform.SetRelativeScaleXY(new Vector2(x, y));
    public static void SetRelativeScaleXY(this Transform transform, float value) =>
        transform.SetRelativeScaleXY(new Vector2(value));
    /// <summary>
    /// Adds the target's local factors to the present ones: (1, 2, 3) with a target of (1, 1, 1)
    /// becomes (2, 3, 3), so even a target of normal size makes this one grow.
    /// </summary>
    public static void SetRelativeScaleXY(this Transform transform, Transform target) =>
        transform.SetRelativeScaleXY(new Vector2(target.LocalScale.X, target.LocalScale.Y));

    public static void SetScaleXZ(this Transform transform, in Vector2 v2) =>
        transform.LocalScale = transform.LocalScale with { X = v2.X, Z = v2.Y };
    public static void SetScaleXZ(this Transform transform, float x, float z) =>
        transform.SetScaleXZ(new Vector2(x, z));
    public static void SetScaleXZ(this Transform transform, float value) =>
        transform.SetScaleXZ(new Vector2(value));
    public static void SetScaleXZ(this Transform transform, Transform target) =>
        transform.SetScaleXZ(new Vector2(target.LocalScale.X, target.LocalScale.Z));
    /// <summary>
    /// Y gets a zero and stays; the second component is added to Z: (0.5, 1) takes (1, 2, 3) to
    /// (1.5, 2, 4).
    /// </summary>
    public static void SetRelativeScaleXZ(this Transform transform, in Vector2 v2) =>
        transform.LocalScale += new Vector3(v2.X, 0, v2.Y);
    public static void SetRelativeScaleXZ(this Transform transform, float x, float z) =>
        transform.SetRelativeScaleXZ(new Vector2(x, z));
    public static void SetRelativeScaleXZ(this Transform transform, float value) =>
        transform.SetRelativeScaleXZ(new Vector2(value));
    public static void SetRelativeScaleXZ(this Transform transform, Transform target) =>
        transform.SetRelativeScaleXZ(new Vector2(target.LocalScale.X, target.LocalScale.Z));
    public static Vector2 GetScaleXZ(this Transform transform) =>
        new(transform.LocalScale.X, transform.LocalScale.Z);
    public static void GetScaleXZ(this Transform transform, out Vector2 v2) =>
        v2 = transform.GetScaleXZ();

    /// <summary>
    /// The first component sets Y and the second Z: (7, 9) takes (1, 2, 3) to (1, 7, 9).
    /// </summary>
    public static void SetScaleYZ(this Transform transform, in Vector2 v2) =>
        transform.LocalScale = transform.LocalScale with { Y = v2.X, Z = v2.Y };
    public static void SetScaleYZ(this Transform transform, float y, float z) =>
        transform.SetScaleYZ(new Vector2(y, z));
    public static void SetScaleYZ(this Transform transform, float value) =>
        transform.SetScaleYZ(new Vector2(value));
    public static void SetScaleYZ(this Transform transform, Transform target) =>
        transform.SetScaleYZ(new Vector2(target.LocalScale.Y, target.LocalScale.Z));
    public static void SetRelativeScaleYZ(this Transform transform, in Vector2 v2) =>
        transform.LocalScale += new Vector3(0, v2.X, v2.Y);
    public static void SetRelativeScaleYZ(this Transform transform, float y, float z) =>
        transform.SetRelativeScaleYZ(new Vector2(y, z));
    public static void SetRelativeScaleYZ(this Transform transform, float value) =>
        transform.SetRelativeScaleYZ(new Vector2(value));
    public static void SetRelativeScaleYZ(this Transform transform, Transform target) =>
        transform.SetRelativeScaleYZ(new Vector2(target.LocalScale.Y, target.LocalScale.Z));
    /// <summary>
    /// Returns Y as X and Z as Y, ready to be passed to SetScaleYZ of another transform.
    /// </summary>
    public static Vector2 GetScaleYZ(this Transform transform) =>
        new(transform.LocalScale.Y, transform.LocalScale.Z);
    public static void GetScaleYZ(this Transform transform, out Vector2 v2) =>
        v2 = transform.GetScaleYZ();
}
