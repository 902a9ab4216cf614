namespace Lavafall;

// How strong a figure is, and how he becomes stronger.
public abstract partial class Figure
{
    [Designer] protected ETypeAttackCharacter typeAttackCharacter;

    /// Nothing kills him while he has superpower, or only its like.
    public bool IsSuperman { get; protected set; }

    public virtual ETypeAttackCharacter TypeAttackCharacter() => typeAttackCharacter;

    /// Only those of a lower rank, and things that can't be hurt.
    public virtual bool IsCanAttack(IObjectChecker target) =>
        target is not ITakeDame other || other.TypeAttackCharacter() < typeAttackCharacter;

    /// He has drunk a potion.
    public virtual void HandleOnReceivePowerUpPotion() { }

    /// A potion of strength goes to whoever touches it first, also when he has won already. The dead leave it.
    internal bool Drinks(SceneObject touched)
    {
        if (touched.GetComponent<PowerUpItem>() is not { IsUse: false } potion) return false;
        if (IsDead) return true;
        potion.IsUse = true;
        if (!IsOver) Drink(potion);
        return true;
    }

    protected virtual void Drink(PowerUpItem potion) { }
}
