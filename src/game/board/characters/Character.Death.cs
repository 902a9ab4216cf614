namespace Lavafall;

// What touches a character, and how he dies.
public partial class Character
{
    DeathCount deaths;
    SceneObject? killer;

    /// Why the level is lost, if he is its hero.
    protected ELossReason Loss { get; private set; }

    /// The gravest that has reached him so far.
    protected ECharacterDieReason? Death => deaths.Last;

    /// Most are only knocked out.
    protected virtual ECharacterDieReason DeathByAcid => ECharacterDieReason.Stun;

    /// Somebody with a life of several hits says here whether this one was the last.
    public virtual bool CheckHPLose(ECharacterDieReason typeDie) => true;

    /// Who has won already dies, too, but stays a winner.
    public virtual void Lose(ECharacterDieReason typeDie)
    {
        if (IsSuperman || !CheckHPLose(typeDie)) return;
        StopAudioMove();
        var loss = killer == null ? typeDie.AsLoss() : Danger.Of(killer, typeDie);
        if (typeDie is ECharacterDieReason.Bomb or ECharacterDieReason.Laser or ECharacterDieReason.KillBySuperman)
            typeDie = ECharacterDieReason.Fire;
        if (!deaths.Counts(typeDie) || State == ECharacterState.LOSE) return;
        if (State != ECharacterState.WIN) State = ECharacterState.LOSE;
        Loss = loss;
        CharacterState.PlayDeath(typeDie);
        AfterLose();
    }

    public void SetLayerCollisionToDie() => Parts.LeaveTheLiving();

    protected virtual void AfterLose() => SetLayerCollisionToDie();

    protected virtual void OnCollisionBodyEvent(SceneObject obj)
    {
        if (Drinks(obj, isSafeFromFrogs: true)) return;
        if (DeadlyTouch.Find(CharacterTouches.Body, obj) is { } death)
        {
            if (obj.GetComponentInParent<HammerKing>() is { } hammer) CheckFlipWhenCollision(hammer.SceneObject);
            Lose(death, obj);
        }
        else if (obj.Layer == BoardLayers.Ball && obj.GetComponentInParent<Ball>() == null) return;
        Suffer(obj);
    }

    protected virtual void OnCollisionHeadEvent(SceneObject obj)
    {
        if (Drinks(obj, isSafeFromFrogs: false)) return;
        if (DeadlyTouch.Find(CharacterTouches.Head, obj) is { } death) Lose(death, obj);
        Suffer(obj);
    }

    protected virtual void OnCollisionGroundEvent(Contact contact)
    {
        if (Drinks(contact.SceneObject, isSafeFromFrogs: true)) return;
        if (DeadlyTouch.Find(CharacterTouches.Feet, contact.SceneObject) is { } death) Lose(death, contact.SceneObject);
    }

    void Lose(ECharacterDieReason death, SceneObject by)
    {
        killer = by;
        Lose(death);
        killer = null;
    }

    void Suffer(SceneObject touched)
    {
        if (touched.Tag == "Acid") Lose(DeathByAcid, touched);
        foreach (var line in CharacterTouches.Anywhere)
            if (line.Fits(touched)) Lose(line.Reason, touched);
    }

    /// The potion goes to whoever touches it first. Those for whom it is too late leave it.
    bool Drinks(SceneObject touched, bool isSafeFromFrogs)
    {
        if (touched.GetComponent<PowerUpItem>() is not { } potion) return false;
        if (State is ECharacterState.WIN or ECharacterState.LOSE) return true;
        if (potion.IsUse) return false;
        potion.IsUse = true;
        if (isSafeFromFrogs && GetComponent<FrogTransformability>() is { } frog) frog.IsCanTransformed = false;
        HandleOnReceivePowerUpPotion();
        potion.OnEnemyGetPowerItem(this);
        return true;
    }
}
