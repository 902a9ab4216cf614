namespace Lavafall;

/// A dragon of the first generation. He takes many hits, a drop of water each, and scripts follow them.
public class Dragon : EnemyCharater
{
    /// Then he holds his head as he does when he falls.
    const float SecondsToCough = 0.76f;

    /// Until his head is where his fire comes from.
    internal const float SecondsToBreathe = 0.68f;

    /// Every drop counts.
    [Designer] int health = 2;
    [Designer] CharacterStateVariable cantBreathVariable;
    [Designer] CharacterStateVariable hitVariable;

    HitPoints? life;
    bool isFlinching, isPutOut;

    /// Something has hit him, also when he dies of it.
    public static event Action? dragonHitEvent;

    /// He wants to breathe fire, and coughs.
    public void PlayCantBreath() =>
        CharacterState.PlayCustomState(cantBreathVariable, false, () => GoOn(isPlaySoundIdle: true));

    /// He coughs for the last time, and lies down.
    public void PutOut()
    {
        isPutOut = true;
        CharacterState.PlayCustomState(cantBreathVariable, false);
        AfterUnlessDead(SecondsToCough, () => Lose(ECharacterDieReason.Kill));
    }

    public override bool CheckHPLose(ECharacterDieReason typeDie)
    {
        if (isPutOut) return typeDie == ECharacterDieReason.Kill;
        life ??= new(health, bar: null, ECharacterDieReason.Fire);
        if (!life.Take(typeDie)) return false;
        dragonHitEvent?.Invoke();
        if (life.Left <= 0) return true;
        Flinch();
        return false;
    }

    protected override void AfterLose() => TellDeath();

    /// Once for many drops.
    void Flinch()
    {
        if (isFlinching) return;
        isFlinching = true;
        CharacterState.PlayCustomState(hitVariable, false, () =>
        {
            isFlinching = false;
            GoOn(isPlaySoundIdle: false);
        });
    }

    void GoOn(bool isPlaySoundIdle)
    {
        if (State != ECharacterState.LOSE) CharacterState.PlayIdle(isPlaySoundIdle);
    }
}

/// The head of such a dragon swallows every drop that touches it. Water hurts him, and lava is what he loves.
public sealed class DragonCollision : CharacterCollison
{
    const float DelightSeconds = 1.7f;

    float delightedUntil;

    protected override void OnHeadTriggerEnter(SceneObject other)
    {
        if (SceneObject.Tag == other.Tag) return;
        if (other.GetComponent<IFluid>() is { } drop)
        {
            if (drop.GetFluidType() == EBallType.Water) InvokeDieEvent(ECharacterDieReason.Stun);
            else if (drop.GetFluidType() == EBallType.Fire) ShowDelight();
            other.SetActive(false);
        }
        if (IsRandomSpawnFX()) InvokeSpawnFxEvent(other);
    }

    /// Once for many drops.
    void ShowDelight()
    {
        if (Time.Now < delightedUntil) return;
        delightedUntil = Time.Now + DelightSeconds;
        GetComponent<FigureFace>()?.Show("heart");
    }
}
