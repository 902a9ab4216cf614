namespace Orvane.LevelSystem;

/// What a board of a level with several has to bring something to. It wakes with its board, and tells once that the
/// board is done.
public abstract class ContainerMultiPhaseLevel : GameComponent
{
    [Designer] int phaseIndex;

    /// Stopped when it is destroyed.
    protected readonly List<Tween> tweens = [];

    /// With the number of the board that is done.
    public static event Action<int>? endPhaseEvent;

    /// What its board asks for is done, though it may be a while until that ends.
    public static event Action? solvedEvent;

    public int PhaseIndex => phaseIndex;
    protected bool IsPhaseEnded { get; private set; }

    bool isSolved;

    protected override void OnCreated()
    {
        RegisterEvent();
        SceneObject.SetActive(false);
        Init();
    }

    protected override void OnDestroyed()
    {
        CommonUtil.StopAllTweens(tweens);
        UnregisterEvent();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (SceneObject.ActiveInHierarchy && other.SceneObject.Layer == BoardLayers.Ball
            && other.SceneObject.Tag == "Target")
            OnItemDetected(other.SceneObject);
    }

    protected virtual void RegisterEvent()
    {
        LevelPhase.pinMapShownEvent += OnPinMapShown;
        LevelPhase.tryBegunEvent += OnTryBegun;
    }

    protected virtual void UnregisterEvent()
    {
        LevelPhase.pinMapShownEvent -= OnPinMapShown;
        LevelPhase.tryBegunEvent -= OnTryBegun;
    }

    protected virtual void Init() { }

    /// Its board was solved in an earlier try: what that has brought about is there from the start.
    protected virtual void Recall() { }

    protected virtual void OnItemDetected(SceneObject item) { }

    public virtual void TriggerEndPhase()
    {
        if (!SceneObject.ActiveInHierarchy || IsPhaseEnded) return;
        EndPhase();
        SceneObject.SetActive(false);
    }

    protected void TellSolved()
    {
        if (!isSolved) solvedEvent?.Invoke();
        isSolved = true;
    }

    protected void EndPhase()
    {
        TellSolved();
        IsPhaseEnded = true;
        endPhaseEvent?.Invoke(phaseIndex);
    }

    void OnTryBegun(int firstBoard)
    {
        if (phaseIndex < firstBoard) Recall();
    }

    void OnPinMapShown(int phaseIndexPinMapShown)
    {
        if (phaseIndexPinMapShown == phaseIndex) SceneObject.SetActive(true);
    }
}
