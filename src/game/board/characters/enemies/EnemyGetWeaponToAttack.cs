namespace Lavafall;

/// Lets an enemy pick up a weapon, which a chest is not. Then all enemies who wait for that begin to walk and to attack.
public sealed class EnemyGetWeaponToAttack : GameComponent
{
    [Designer] ScriptableEventNoParam enemyCheckAttackEvent;
    [Designer] SkeletalAnimation look;
    /// Then he holds what is in this one.
    [Designer] string skin;

    bool hasWeapon;

    protected override void OnCreated()
    {
        var parts = Need<CharacterParts>();
        parts.Body.actionTriggerEnter += Touch;
        parts.Head.actionTriggerEnter += Touch;
    }

    void Touch(SceneObject touched)
    {
        if (hasWeapon || touched.Layer != BoardLayers.Ball || touched.GetComponentInParent<Target>() is not { } weapon
            || weapon is ChestPuzzleItem) return;
        hasWeapon = true;
        weapon.SceneObject.Need<RigidBody>().Simulated = false;
        weapon.SceneObject.FadeAway();
        look.GetSkeleton().Wear("weapon", skin);
        enemyCheckAttackEvent.Raise();
    }
}
