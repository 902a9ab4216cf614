namespace Lavafall;

/// The human hero: the explorer, and the detective. What he shows and how he sounds is the business of the components
/// beside him, what he wants that of his kind. He dies once, and then the level is lost.
public abstract partial class Player : Figure
{
    const int BeforeThePopup = 99;

    [Designer] Transform playerTorch;
    [Designer] Transform center;
    [Designer] PetCharacter? petCharacter;
    [Designer] Renderer meshRenderer;
    [Designer] protected Round round;
    [Designer] ScriptableEventNoParam startLevelEvent;
    /// A detective plays, whose level keeps its own order of pictures at the end.
    [Designer] protected BoolVariable isInLevelNormal;
    [Designer] ScriptableEventBool? switchFlashlightEvent;
    [Designer] Lavafall.Engine.Particles.ParticleSystem? fxAttack;
    [Designer] float distanceKnockBackAfterBeingAttacked = 3;

    protected readonly List<Tween> tweens = [];

    /// Something has hit him: where, and its tag.
    public static event Action<Vector3, string>? spawnFxEvent
    {
        add => Leavings.Splashes += value;
        remove => Leavings.Splashes -= value;
    }

    /// A bomb has caught him.
    public static event Action? characterHitEvent;

    /// A blow throws him back, to this x and in so many seconds; the camera goes with him.
    public static event Action<float, float>? moveCameraHorizontallyEvent;

    public Transform PlayerTorch => playerTorch;
    public override Transform Center => center;
    public PetCharacter? PetCharacter { get => petCharacter.Alive(); set => petCharacter = value; }
    public Renderer MeshRenderer { get => meshRenderer; set => meshRenderer = value; }
    public MainCharacterAnimation AnimationController { get; private set; }
    public MainCharacterSound MainCharacterSoundController { get; private set; }

    /// The level starts.
    public virtual void Init() { }

    public override void Explode(SceneObject bomb)
    {
        characterHitEvent?.Invoke();
        base.Explode(bomb);
    }

    /// Shows that something has splashed on him, and takes that away.
    public void InvokeSpawnFxEvent(SceneObject obj)
    {
        if (Leavings.Splash(obj)) obj.SetActive(false);
    }

    public void PlayFxAttack(Vector3 position)
    {
        if (fxAttack == null) return;
        fxAttack.Transform.Position = position;
        fxAttack.SceneObject.SetActive(true);
        fxAttack.Play();
    }

    protected override void OnCreated()
    {
        FindLooks();
        fxAttack.Alive()?.SceneObject.SetActive(false);
    }

    protected override void OnEnabled()
    {
        Listen(startLevelEvent, Init);
        Listen(round.Won, OnWinEvent);
        Listen(round.Lost, () => Die(ECharacterDieReason.Normal));
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    /// What every kind of him needs, also one that begins in a way of his own.
    private protected void FindLooks()
    {
        AnimationController = Need<MainCharacterAnimation>();
        MainCharacterSoundController = Need<MainCharacterSound>();
        FindSide();
    }

    /// By his own clock, unless he is gone.
    protected void Later(float seconds, Action then) => tweens.Add(Tween.Delay(seconds, then, this));

    /// Who has fallen into lava stays in it.
    void BeforePopup()
    {
        if (!isInLevelNormal.Value && Killer.Alive()?.GetComponent<LavaCollision>() == null) meshRenderer.SortingOrder = BeforeThePopup;
    }
}
