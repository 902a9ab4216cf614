namespace Lavafall;

/// Somebody on the board who walks, fights and dies: every enemy, the princesses, the police, the puppies. He begins
/// with the level. What he shows is the business of his CharacterState, whom he attacks that of his kind. What kills
/// him by touch stands in Rules.
public partial class Character : Figure, ILaserChecker
{
    [Designer] ScriptableEventNoParam startLevelEvent;

    /// A bomb has caught somebody.
    public static event Action? characterHitEvent;

    public Character() => typeAttackCharacter = ETypeAttackCharacter.Enemy;

    public CharacterState CharacterState { get; private set; }
    public CharacterParts Parts { get; private set; }
    public override Transform Center => Parts.Center;
    public override SceneObject GameObj => Center.SceneObject;

    /// He looks for somebody to attack.
    public bool IsCheckUpdate { get; set; } = true;

    /// The level starts.
    public virtual void Init() => Idle(true);

    public virtual void SetNotCheckUpdate() => IsCheckUpdate = false;
    public void SetCheckUpdateAgain() => IsCheckUpdate = true;

    /// He no longer takes part in the fight.
    public virtual void SetOutLevel() { }

    public override void Explode(SceneObject bomb)
    {
        characterHitEvent?.Invoke();
        base.Explode(bomb);
    }

    protected override void OnCreated()
    {
        FindParts();
        Parts.Body.actionTriggerEnter += OnCollisionBodyEvent;
        Parts.Head.actionTriggerEnter += OnCollisionHeadEvent;
        if (Parts.Feet is { } feet) feet.actionCollisionEnter2D += OnCollisionGroundEvent;
        Listen(startLevelEvent, Init);
    }

    /// What every character needs, also one that lives by other rules.
    private protected void FindParts()
    {
        (CharacterState, Parts) = (Need<CharacterState>(), Need<CharacterParts>());
        FindSide();
    }
}

/// The characters on the board that others look for.
public sealed class CharacterRuntimeSetSO : RuntimeSetSO<Character>;
