namespace Lavafall;

/// The dark king of the first generation: he hits, and sends lightning along the floor. In death he becomes a bat.
public class DarkKing : Boss
{
    const float TimeToTransform = 0.5f;

    [Designer] LightningOfDarkKing lightAttack;
    [Designer] DarkKingBatWhenLose Bat;
    [Designer] SceneObject fxSmoke;
    [Designer] CharacterStateVariable batTransformVariable;
    [Designer] float timeDelayMove = 0.5f;
    /// What is seen of him.
    [Designer] SceneObject kingRender;
    [Designer] CharacterRuntimeSetSO? characterRuntimeSetSO;

    /// The bolt flies though he may have died meanwhile.
    public override void Attack(SceneObject target)
    {
        base.Attack(target);
        After(delayTimeUntilAttackHit, () =>
        {
            CharacterState.PlaySoundAttack();
            lightAttack.SceneObject.SetActive(true);
        });
    }

    protected override void OnCreated()
    {
        characterRuntimeSetSO.Alive()?.Add(this);
        base.OnCreated();
    }

    protected override void OnDestroyed()
    {
        characterRuntimeSetSO.Alive()?.Remove(this);
        base.OnDestroyed();
    }

    protected override void ShowDeath(ECharacterDieReason typeDie)
    {
        base.ShowDeath(typeDie);
        CharacterState.PlayCustomState(batTransformVariable, false);
    }

    protected override void AfterLose()
    {
        After(TimeToTransform, () =>
        {
            EventDispatcher.Dispatch(EventDispatcherName.OnHidePinMap);
            kingRender.SetActive(false);
            Transform.SendOff(Bat.SceneObject);
            Transform.SendOff(fxSmoke);
        });
        After(timeDelayMove + TimeToTransform, () =>
        {
            Bat.MoveFlip();
            base.AfterLose();
        });
    }
}

/// The dark king of the second generation sends a bolt, and needs a rest. Nobody can see him to attack him. In death he
/// flies off as a bat.
public class DarkKing2 : Boss2
{
    const float TimeToTransform = 1;

    [Designer] LightningOfDarkKing lightAttack;
    [Designer] DarkKingBatWhenLose Bat;
    [Designer] SceneObject fxSmoke;
    [Designer] Audio? soundTerro;

    public DarkKing2() => (isOneTimeAttack, timeRecoveryNextAttack) = (true, 3);

    public override void Init()
    {
        base.Init();
        IsCompleted = true;
    }

    /// The bolt flies though he may have died meanwhile.
    protected override void AttackNormal(IObjectChecker target)
    {
        TakeRest();
        PlayAttack();
        After(delayTimeUntilAttackHit, () =>
        {
            CharacterState.PlaySoundAttack();
            lightAttack.SceneObject.SetActive(true);
        });
    }

    protected override void OnStarted() => Bat.SceneObject.SetActive(false);

    protected override void AfterLose()
    {
        base.AfterLose();
        sfxPlayEvent.Play(soundTerro);
        After(TimeToTransform, () =>
        {
            Transform.SendOff(Bat.SceneObject);
            Transform.SendOff(fxSmoke);
            Bat.Move();
            SceneObject.SetActive(false);
        });
    }
}

static class SendingOff
{
    /// Something that a figure has carried goes its own way beside it.
    internal static void SendOff(this Transform figure, SceneObject companion)
    {
        companion.Transform.Parent = figure.Parent;
        companion.SetActive(true);
    }
}
