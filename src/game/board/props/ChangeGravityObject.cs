/*
 * Gives a body that enters its trigger a new gravity scale and mass, which nothing here sets back
 * when the body leaves.
 */
namespace Lavafall;

/// Where things weigh more, less, or nothing from then on.
public sealed class ChangeGravityObject : GameComponent, IFieldHooks
{
    [Designer] LayerMask layerChange;
    [Designer] float gravityScale;
    [Designer] float mass = 0.5f;

    protected override void OnTriggerEnter(Collider other)
    {
        // The mask is tested against the collider's own object, while the change goes to its body.
        if (!layerChange.Contains(other.SceneObject.Layer) || other.Body is not { } body) return;
        body.GravityScale = gravityScale;
        body.Mass = mass;
    }

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (layerChange == default)
            throw new InvalidOperationException("without a layer in layerChange it would change nothing.");
    }
}
