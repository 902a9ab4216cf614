namespace Lavafall;

/// The human hero: the explorer, and the detective. What he shows and how he sounds is the business of the components
/// beside him, what he wants that of his kind. He dies once, and then the level is lost.
public abstract partial class Player : GameComponent, IBomber
{
    const int BeforeThePopup = 99;

    [Designer] Transform playerTorch;
    [Designer] Transform center;
    [Designer] PetCharacter? petCharacter;
    [Designer] Renderer meshRenderer;
    [Designer] protected ScriptableEventNoParam winLevelEvent;
    [Designer] LossChannel loseLevelEvent;
    [Designer] ScriptableEventNoParam startLevelEvent;
    /// A detective plays, whose level keeps its own order of pictures at the end.
    [Designer] protected BoolVariable isInLevelNormal;
    [Designer] ScriptableEventBool? switchFlashlightEvent;
    [Designer] IntVariable levelLoseTypeVariable;
    [Designer] Lavafall.Engine.Particles.ParticleSystem? fxAttack;
    [Designer] float distanceKnockBackAfterBeingAttacked = 3;

    protected readonly List<Tween> tweens = [];

    /// Something has hit him: where, and its tag.
    public static event Action<Vector3, string>? spawnFxEvent;

    /// A bomb has caught him.
    public static event Action? characterHitEvent;

    /// A blow throws him back, to this x and in so many seconds; the camera goes with him.
    public static event Action<float, float>? moveCameraHorizontallyEvent;

    public Transform PlayerTorch => playerTorch;
    public Transform Center => center;
    public PetCharacter? PetCharacter { get => petCharacter.Alive(); set => petCharacter = value; }
    public Renderer MeshRenderer { get => meshRenderer; set => meshRenderer = value; }
    public MainCharacterAnimation AnimationController { get; private set; }
    public MainCharacterSound MainCharacterSoundController { get; private set; }
    public ECharacterState State { get; protected set; }
    public bool IsSuperman { get; protected set; }
    public virtual SceneObject GameObj => SceneObject;

    /// He faces right.
    public bool IsRight { get; protected set; } = true;

    protected bool IsOver => State is ECharacterState.WIN or ECharacterState.LOSE;

    public virtual Vector3 PositionCenter() => center.Position;

    /// The level starts.
    public virtual void Init() { }

    public void Flip()
    {
        IsRight = !IsRight;
        Transform.LocalScale *= new Vector3(-1, 1, 1);
    }

    public virtual void Explode()
    {
        characterHitEvent?.Invoke();
        Lose(ECharacterDieReason.Bomb);
    }

    void IBomber.Explode(SceneObject bomb)
    {
        killer = bomb;
        Explode();
        killer = null;
    }

    public virtual void Vibrate(Vector3 center, float force) { }

    /// Shows that something has splashed on him, and takes that away.
    public void InvokeSpawnFxEvent(SceneObject obj)
    {
        if (spawnFxEvent == null || obj.Tag is not ("Water" or "Fire" or "Rock" or "Ship")) return;
        spawnFxEvent(obj.Transform.Position, obj.Tag);
        obj.SetActive(false);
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
        levelLoseTypeVariable.Value = 0;
        fxAttack.Alive()?.SceneObject.SetActive(false);
    }

    protected override void OnEnabled()
    {
        Listen(startLevelEvent, Init);
        Listen(winLevelEvent, OnWinEvent);
        Listen(loseLevelEvent, () => Die(ECharacterDieReason.Normal));
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    /// What every kind of him needs, also one that begins in a way of his own.
    private protected void FindLooks()
    {
        AnimationController = Need<MainCharacterAnimation>();
        MainCharacterSoundController = Need<MainCharacterSound>();
        IsRight = Transform.LocalScale.X > 0;
    }

    /// By his own clock, unless he is gone.
    protected void Later(float seconds, Action then) => tweens.Add(Tween.Delay(seconds, then, this));

    void BeforePopup()
    {
        if (!isInLevelNormal.Value) meshRenderer.SortingOrder = BeforeThePopup;
    }
}
