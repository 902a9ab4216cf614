/*
 * Moves a Transform along one or two world axes by reading Position, changing the chosen
 * components and assigning the whole vector again. Plain setters place it at a coordinate, and the
 * SetRelative ones shift it from where it stands. Overloads that take floats or another Transform
 * end in the Vector2 overload for the same axes, so a change to that one reaches them too.
 */
namespace Orvane;

// Single axes of a transform: where it is in the world.
public static partial class C
{
    extension(Transform transform)
    {
        // From (1, 2, 3), passing 9 writes (9, 2, 3).
        public void SetPositionX(float x) => transform.Position = transform.Position with { X = x };
        public void SetPositionY(float y) => transform.Position = transform.Position with { Y = y };
        public void SetPositionZ(float z) => transform.Position = transform.Position with { Z = z };

        // The shift runs along the world's X axis, however the transform itself is turned.
        public void SetRelativePositionX(float x) => transform.Position += new Vector3(x, 0, 0);
        public void SetRelativePositionY(float y) => transform.Position += new Vector3(0, y, 0);
        public void SetRelativePositionZ(float z) => transform.Position += new Vector3(0, 0, z);

        // Both axes go in with one assignment, so Position is never set to a half-moved place in
        // between.
        public void SetPositionXY(in Vector2 v2) => transform.Position = transform.Position with { X = v2.X, Y = v2.Y };
        public void SetPositionXY(float x, float y) => transform.SetPositionXY(new Vector2(x, y));
        public void SetPositionXY(Transform target) => transform.SetPositionXY(target.Position.XY());
        public void SetRelativePositionXY(in Vector2 v2) => transform.Position += new Vector3(v2, 0);
        public void SetRelativePositionXY(float x, float y) => transform.SetRelativePositionXY(new Vector2(x, y));
        // Uses the target's world coordinates as an offset: from X 2, a target at X 5 gives 7, not
        // 5.
        public void SetRelativePositionXY(Transform target) => transform.SetRelativePositionXY(target.Position.XY());

        // v2.Y holds the Z coordinate here, not the height: (4, 6) sets X to 4 and Z to 6.
        public void SetPositionXZ(in Vector2 v2) => transform.Position = transform.Position with { X = v2.X, Z = v2.Y };
        public void SetPositionXZ(float x, float z) => transform.SetPositionXZ(new Vector2(x, z));
        public void SetPositionXZ(Transform target) => transform.SetPositionXZ(target.Position.XZ());
        public void SetRelativePositionXZ(in Vector2 v2) => transform.Position += new Vector3(v2.X, 0, v2.Y);
        public void SetRelativePositionXZ(float x, float z) => transform.SetRelativePositionXZ(new Vector2(x, z));
        public void SetRelativePositionXZ(Transform target) => transform.SetRelativePositionXZ(target.Position.XZ());
        public Vector2 GetPositionXZ() => transform.Position.XZ();
        public void GetPositionXZ(out Vector2 v2) => v2 = transform.GetPositionXZ();

        public void SetPositionYZ(in Vector2 v2) => transform.Position = transform.Position with { Y = v2.X, Z = v2.Y };
        public void SetPositionYZ(float y, float z) => transform.SetPositionYZ(new Vector2(y, z));
        public void SetPositionYZ(Transform target) => transform.SetPositionYZ(target.Position.YZ());
        // v2.X shifts Y and v2.Y shifts Z; the zero keeps X in place.
        public void SetRelativePositionYZ(in Vector2 v2) => transform.Position += new Vector3(0, v2.X, v2.Y);
        public void SetRelativePositionYZ(float y, float z) => transform.SetRelativePositionYZ(new Vector2(y, z));
        public void SetRelativePositionYZ(Transform target) => transform.SetRelativePositionYZ(target.Position.YZ());
        public Vector2 GetPositionYZ() => transform.Position.YZ();
        public void GetPositionYZ(out Vector2 v2) => v2 = transform.GetPositionYZ();
    }
}
