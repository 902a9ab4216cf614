namespace Orvane;

// Single axes of a transform: where it is in its parent.
public static partial class C
{
    extension(Transform transform)
    {
        public void SetLocalPositionX(float x) => transform.LocalPosition = transform.LocalPosition with { X = x };
        public void SetLocalPositionY(float y) => transform.LocalPosition = transform.LocalPosition with { Y = y };
        public void SetLocalPositionZ(float z) => transform.LocalPosition = transform.LocalPosition with { Z = z };

        public void SetRelativeLocalPositionX(float x) => transform.LocalPosition += new Vector3(x, 0, 0);
        public void SetRelativeLocalPositionY(float y) => transform.LocalPosition += new Vector3(0, y, 0);
        public void SetRelativeLocalPositionZ(float z) => transform.LocalPosition += new Vector3(0, 0, z);

        public void SetLocalPositionXY(in Vector2 v2) =>
            transform.LocalPosition = transform.LocalPosition with { X = v2.X, Y = v2.Y };
        public void SetLocalPositionXY(float x, float y) => transform.SetLocalPositionXY(new Vector2(x, y));
        public void SetLocalPositionXY(Transform target) => transform.SetLocalPositionXY(target.LocalPosition.XY());
        public void SetRelativeLocalPositionXY(in Vector2 v2) => transform.LocalPosition += new Vector3(v2, 0);
        public void SetRelativeLocalPositionXY(float x, float y) =>
            transform.SetRelativeLocalPositionXY(new Vector2(x, y));
        public void SetRelativeLocalPositionXY(Transform target) =>
            transform.SetRelativeLocalPositionXY(target.LocalPosition.XY());

        public void SetLocalPositionXZ(in Vector2 v2) =>
            transform.LocalPosition = transform.LocalPosition with { X = v2.X, Z = v2.Y };
        public void SetLocalPositionXZ(float x, float z) => transform.SetLocalPositionXZ(new Vector2(x, z));
        public void SetLocalPositionXZ(Transform target) => transform.SetLocalPositionXZ(target.LocalPosition.XZ());
        public void SetRelativeLocalPositionXZ(in Vector2 v2) => transform.LocalPosition += new Vector3(v2.X, 0, v2.Y);
        public void SetRelativeLocalPositionXZ(float x, float z) =>
            transform.SetRelativeLocalPositionXZ(new Vector2(x, z));
        public void SetRelativeLocalPositionXZ(Transform target) =>
            transform.SetRelativeLocalPositionXZ(target.LocalPosition.XZ());
        public Vector2 GetLocalPositionXZ() => transform.LocalPosition.XZ();
        public void GetLocalPositionXZ(out Vector2 v2) => v2 = transform.GetLocalPositionXZ();

        public void SetLocalPositionYZ(in Vector2 v2) =>
            transform.LocalPosition = transform.LocalPosition with { Y = v2.X, Z = v2.Y };
        public void SetLocalPositionYZ(float y, float z) => transform.SetLocalPositionYZ(new Vector2(y, z));
        public void SetLocalPositionYZ(Transform target) => transform.SetLocalPositionYZ(target.LocalPosition.YZ());
        public void SetRelativeLocalPositionYZ(in Vector2 v2) => transform.LocalPosition += new Vector3(0, v2.X, v2.Y);
        public void SetRelativeLocalPositionYZ(float y, float z) =>
            transform.SetRelativeLocalPositionYZ(new Vector2(y, z));
        public void SetRelativeLocalPositionYZ(Transform target) =>
            transform.SetRelativeLocalPositionYZ(target.LocalPosition.YZ());
        public Vector2 GetLocalPositionYZ() => transform.LocalPosition.YZ();
        public void GetLocalPositionYZ(out Vector2 v2) => v2 = transform.GetLocalPositionYZ();
    }
}
