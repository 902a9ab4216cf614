/*
 * Switches colliders, tests layers, resets transforms and copies the settings of one body to
 * another. The methods share no state and each acts directly on what it is given.
 */
namespace Orvane.SceneFlow;

// Colliders, bodies and their places.
public static partial class CommonUtil
{
    public static void EnableCollider(Collider collider) => collider.Enabled = true;

    public static void DisableCollider(Collider collider) => collider.Enabled = false;

    /// <summary>
    /// Changes nothing yet: the collider is switched off only when the returned action runs.
    /// </summary>
    public static Action DisableColliderAction(Collider collider) => () => collider.Enabled = false;

    public static bool IsLayerMaskContain(LayerMask layerMask, int layer) => layerMask.Contains(layer);

    public static void ResetTransform(Transform target)
    {
        target.Position = Vector3.Zero;
        target.EulerAngles = Vector3.Zero;
        target.LocalScale = Vector3.One;
    }
}

public static partial class ObjectUtils
{
    /// <summary>
    /// Takes over these six settings only; `to` keeps its other properties.
    /// </summary>
    public static void CopyRigidbody(RigidBody from, RigidBody to)
    {
        to.Mass = from.Mass;
        to.Damping = from.Damping;
        to.AngularDamping = from.AngularDamping;
        to.FixedRotation = from.FixedRotation;
        to.GravityScale = from.GravityScale;
        to.Type = from.Type;
    }
}
