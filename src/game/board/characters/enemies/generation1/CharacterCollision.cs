namespace Lavafall;

/// Makes an enemy of the first generation an element of the board: fire, ice and bombs kill him, and what hits his head
/// splashes now and then. All enemies of that generation hear of his death and die with him, so a level has one at most.
public class CharacterCollison : GameComponent, IFluid, IBomber
{
    [Designer] float percentSpawnFx = 0.3f;

    public static event Action<ECharacterDieReason>? dieEvent;

    /// Where something has hit him, and its tag.
    public static event Action<Vector3, string>? spawnFxEvent
    {
        add => Leavings.Splashes += value;
        remove => Leavings.Splashes -= value;
    }

    public virtual SceneObject GameObj => SceneObject;
    public virtual EBallType GetFluidType() => EBallType.Character;
    public virtual void Explode() => InvokeDieEvent(ECharacterDieReason.Fire);
    public virtual void Vibrate(Vector3 center, float force) { }

    public virtual void HandleOnCollision(SceneObject other)
    {
        if (SceneObject.Tag == other.Tag) return;
        if (DeathBy(other) == ECharacterDieReason.Fire) InvokeDieEvent(ECharacterDieReason.Fire);
        if (IsRandomSpawnFX()) InvokeSpawnFxEvent(other);
    }

    protected void InvokeDieEvent(ECharacterDieReason dieReason) => dieEvent?.Invoke(dieReason);

    protected bool IsRandomSpawnFX() => BoardChance.Passes(percentSpawnFx);

    protected static void InvokeSpawnFxEvent(SceneObject obj) => Leavings.Splash(obj);

    protected virtual void OnHeadTriggerEnter(SceneObject other)
    {
        if (SceneObject.Tag == other.Tag) return;
        OnBodyTriggerEnter(other);
        if (IsRandomSpawnFX()) InvokeSpawnFxEvent(other);
    }

    protected override void OnCreated()
    {
        var parts = Need<CharacterParts>();
        parts.Head.actionTriggerEnter += OnHeadTriggerEnter;
        parts.Body.actionTriggerEnter += OnBodyTriggerEnter;
    }

    void OnBodyTriggerEnter(SceneObject other)
    {
        if (SceneObject.Tag != other.Tag && DeathBy(other) is { } reason) InvokeDieEvent(reason);
    }

    static ECharacterDieReason? DeathBy(SceneObject other) => other.GetComponent<IFluid>()?.GetFluidType() switch
    {
        EBallType.Fire => ECharacterDieReason.Fire,
        EBallType.Ice or EBallType.Glacier => ECharacterDieReason.Freeze,
        _ => null,
    };
}
