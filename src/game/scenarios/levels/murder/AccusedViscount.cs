namespace Lavafall;

/// The viscount whom a story accuses of murder. Fire or a stone ends his game, and wins the level.
/// An accomplice who sees that takes to his heels.
public sealed class ViscountLevelMurderCollision : GameComponent, IBomber
{
    const float ChanceOfSplash = 0.3f, Startled = 0.3f, FlightSpeed = 8, Width = 2;

    [Designer] ViscountState viscountState;
    [Designer] ScriptableEventNoParam winLevelEvent;

    bool isBeaten, isWon;
    Tween flight;

    /// Something has hit him: where, and its tag.
    public static event Action<Vector3, string>? spawnFxEvent
    {
        add => Leavings.Splashes += value;
        remove => Leavings.Splashes -= value;
    }

    public SceneObject GameObj => SceneObject;
    public void Explode() => Lose(ECharacterDieReason.Fire);
    public void Vibrate(Vector3 center, float force) { }

    public bool IsRandomSpawnFX() => BoardChance.Passes(ChanceOfSplash);

    public void Lose(ECharacterDieReason dieReason)
    {
        if (isBeaten) return;
        isBeaten = true;
        flight.Stop();
        if (dieReason == ECharacterDieReason.Stun) viscountState.PlayDieRock();
        else if (dieReason == ECharacterDieReason.Fire) viscountState.PlayDieBomb();
        if (!isWon) winLevelEvent.Raise();
    }

    protected override void OnCreated() => Listen(winLevelEvent, () =>
    {
        isWon = true;
        After(Startled, Flee);
    });

    protected override void OnDestroyed() => flight.Stop();

    protected override void OnContactEnter(Contact contact)
    {
        var other = contact.SceneObject;
        if (IsRandomSpawnFX()) Leavings.Splash(other);
        if (other.GetComponent<IFluid>()?.GetFluidType() == EBallType.Fire) Lose(ECharacterDieReason.Fire);
        if (Layers.Name(other.Layer) != "Stone") return;
        other.SetActive(false);
        Lose(ECharacterDieReason.Stun);
    }

    /// Back to where he came from.
    void Flee()
    {
        if (isBeaten) return;
        var (from, to) = (Transform.Position.X, -CommonUtil.GetScreenSizeInWorld().X / 2 - Width);
        Transform.LocalScale = Transform.LocalScale with { X = -MathF.Abs(Transform.LocalScale.X) };
        viscountState.PlayMove();
        flight = Tween.PositionX(Transform, to, (MathF.Abs(from - to) / FlightSpeed, Ease.Linear));
    }
}

/// What he shows in that story besides.
public sealed class ViscountState : CharacterState
{
    [Designer] CharacterStateVariable stateShy;
    [Designer] CharacterStateVariable statePrepareAttack;

    public void PlayShy() => Show(stateShy, true);
    public void PlayPrepareAttack() => Show(statePrepareAttack, false);
}
