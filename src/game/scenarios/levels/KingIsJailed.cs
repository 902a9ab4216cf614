namespace Lavafall;

/// How the king came into his jail, told before the board of that level comes in. Its clip calls what everybody does. Who
/// tries the level again has seen it.
public sealed class CutSceneLevel1 : GameComponent
{
    [Designer] KingCharacter king;
    [Designer] Character Knight2;
    [Designer] DarkKing darking;
    [Designer] SceneObject scenarioLevel1;
    [Designer] ScriptableEventNoParam hideUiGameplayEvent;
    [Designer] ScriptableEventNoParam showUiGameplayEvent;
    [Designer] IntVariable timeRetryLevel;
    [Designer] Button skipButton;

    KeyframeAnimator animator;

    static LevelTempo? Tempo => Runtime.Current.Scenes.FindFirst<LevelTempo>();

    protected override void OnCreated()
    {
        animator = Need<KeyframeAnimator>();
        hideUiGameplayEvent.Raise();
        skipButton.OnClick.Add(Skip);
    }

    protected override void OnStarted()
    {
        EventDispatcher.Dispatch(EventDispatcherName.OnHideLevelType);
        animator.Play(animator.Clips[0].Name);
        Tempo?.BeginShow();
        if (timeRetryLevel.Value > 0) Skip();
    }

    void Skip()
    {
        animator.Time = animator.Clips[0].Length;
        KingIdle();
        EndScene();
    }

    public void KingScare() => king.Scare();
    public void KingIdle() => king.Idle(true);
    public void KingMove() => king.Move();
    /// He stays where he is.
    public void Knight1Move() { }
    public void Knight2Move() => Knight2.Run();
    public void DarkingAttack() => darking.Attack(SceneObject);

    public void EndScene()
    {
        Tempo?.EndShow();
        showUiGameplayEvent.Raise();
        scenarioLevel1.SetActive(true);
        SceneObject.SetActive(false);
    }
}
