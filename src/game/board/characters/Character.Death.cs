namespace Lavafall;

// What touches a character, and how he dies.
public partial class Character
{
    /// Most are only knocked out.
    protected virtual ECharacterDieReason DeathByAcid => ECharacterDieReason.Stun;

    /// Somebody with a life of several hits says here whether this one was the last.
    public virtual bool CheckHPLose(ECharacterDieReason typeDie) => true;

    public void SetLayerCollisionToDie() => Parts.LeaveTheLiving();

    protected override bool StaysWinner => true;
    protected override bool CanDieOf(ECharacterDieReason typeDie) => base.CanDieOf(typeDie) && CheckHPLose(typeDie);
    protected override void ShowDeath(ECharacterDieReason typeDie) => CharacterState.PlayDeath(typeDie);
    protected override void AfterLose() => SetLayerCollisionToDie();

    protected virtual void OnCollisionBodyEvent(SceneObject obj)
    {
        if (Drinks(obj)) return;
        if (Rules.Of(Kind.Body).DeathBy(this, obj) is { } death)
        {
            if (obj.GetComponentInParent<HammerKing>() is { } hammer) CheckFlipWhenCollision(hammer.SceneObject);
            Lose(death, obj);
        }
        Suffer(obj);
    }

    protected virtual void OnCollisionHeadEvent(SceneObject obj)
    {
        if (Drinks(obj)) return;
        if (Rules.Of(Kind.Head).DeathBy(this, obj) is { } death) Lose(death, obj);
        Suffer(obj);
    }

    protected virtual void OnCollisionGroundEvent(Contact contact)
    {
        if (Drinks(contact.SceneObject)) return;
        if (Rules.Of(Kind.Feet).DeathBy(this, contact.SceneObject) is { } death) Lose(death, contact.SceneObject);
    }

    void Suffer(SceneObject touched)
    {
        if (touched.Tag == "Acid") Lose(DeathByAcid, touched);
    }

    protected override void Drink(PowerUpItem potion)
    {
        HandleOnReceivePowerUpPotion();
        potion.OnEnemyGetPowerItem(this);
    }
}
