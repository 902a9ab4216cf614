namespace Lavafall;

/// A boss of the first generation. He takes several hits, and shows on a bar how many are left.
public class Boss : EnemyCharater
{
    [Designer] LazyHealthBar? lazyHealthBar;
    /// How he takes a hit that he survives.
    [Designer] CharacterStateVariable hitStateVariable;
    [Designer] int health = 2;

    HitPoints life;

    public override bool CheckHPLose(ECharacterDieReason typeDie) => !Survives(typeDie, life, hitStateVariable);

    protected override void OnCreated()
    {
        base.OnCreated();
        life = new(health, lazyHealthBar, ECharacterDieReason.Fire);
    }
}

/// A boss of the second generation. Stones, too, take only one of his hits.
public class Boss2 : EnemyCharacter2
{
    [Designer] LazyHealthBar? lazyHealthBar;
    [Designer] CharacterStateVariable hitStateVariable;
    [Designer] int health = 2;

    HitPoints life;

    public override bool CheckHPLose(ECharacterDieReason typeDie) => !Survives(typeDie, life, hitStateVariable);

    protected override void OnCreated()
    {
        base.OnCreated();
        life = new(health, lazyHealthBar, ECharacterDieReason.Fire, ECharacterDieReason.Stun);
    }
}
