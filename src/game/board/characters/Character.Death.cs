/*
 * Turns touches on body, head and feet into deaths through Rules, and answers the questions Figure
 * asks while somebody dies. An unused potion ends the touch, even for the dead, so no rule is
 * followed for it.
 */
namespace Lavafall;

// What touches a character, and how he dies.
public partial class Character
{
    /// Somebody with a life of several hits says here whether this one was the last.
    public virtual bool CheckHPLose(ECharacterDieReason typeDie) => true;

    public void SetLayerCollisionToDie() => Parts.LeaveTheLiving();

    protected override bool StaysWinner => true;
    /// <summary>
    /// The order matters: superpower refuses first, so CheckHPLose isn't asked then. It is asked
    /// before Figure compares reasons, so also for a blow too light to count.
    /// </summary>
    protected override bool CanDieOf(ECharacterDieReason typeDie) => base.CanDieOf(typeDie) && CheckHPLose(typeDie);
    protected override void ShowDeath(ECharacterDieReason typeDie) => CharacterState.PlayDeath(typeDie);
    protected override void AfterLose() => SetLayerCollisionToDie();

    protected virtual void OnCollisionBodyEvent(SceneObject obj)
    {
        if (!Drinks(obj)) Rules.Of(Kind.Body).Follow(this, obj);
    }

    protected virtual void OnCollisionHeadEvent(SceneObject obj)
    {
        if (!Drinks(obj)) Rules.Of(Kind.Head).Follow(this, obj);
    }

    protected virtual void OnCollisionGroundEvent(Contact contact)
    {
        if (!Drinks(contact.SceneObject)) Rules.Of(Kind.Feet).Follow(this, contact.SceneObject);
    }

    protected override void Drink(PowerUpItem potion)
    {
        HandleOnReceivePowerUpPotion();
        potion.OnEnemyGetPowerItem(this);
    }
}
