/*
 * Goes off once, at the first contact that finds an IExplodable within radiusExplosion, and
 * destroys itself 0.7 seconds later so that the effect can play. Contacts with layers in
 * noExplodeMask don't count.
 */
namespace Lavafall;

/// An older kind of bomb, which catches only what is made to be caught by it.
public sealed class BombElement : GameComponent
{
    const float SecondsOfExplosion = 0.7f;

    [Designer] float radiusExplosion;
    [Designer] float radiusVibration;
    [Designer] float force;
    [Designer] LayerMask explodeMask;
    [Designer] LayerMask noExplodeMask;
    [Designer] Collider bombCollider2D;
    [Designer] ParticleSystem explosion;

    bool isExploded;

    protected override void OnContactEnter(Contact contact)
    {
        if (isExploded || noExplodeMask.Contains(contact.SceneObject.Layer)) return;
        var center = bombCollider2D.Bounds.Center;
        var caught = Blast.Within<IExplodable>(center, radiusExplosion, explodeMask);
        // With nobody in reach isExploded stays false, so a later contact can still set it off.
        if (caught.Count == 0) return;
        isExploded = true;
        // Gathered before the first Explode, which may move or switch off what it hits. Who is in
        // both lists gets Explode, then Vibrate.
        var pushed = Blast.Within<IExplodable>(center, radiusVibration, explodeMask);
        foreach (var one in caught) one.Explode();
        foreach (var one in pushed) one.Vibrate(bombCollider2D.Transform.Position, force);
        explosion.SceneObject.SetActive(true);
        explosion.Play();
        SceneObject.Destroy(SecondsOfExplosion);
    }
}

/// What the older element bomb looks for.
public interface IExplodable
{
    void Explode();
    void Vibrate(Vector3 center, float force);
}
