namespace Orvane.SceneFlow;

/// Lets the end of a level be seen: a win is still taken back by a loss in that time. Then the camera is told how near to
/// go, and the outcome announced. The board is cleared when nobody sees it any more.
public abstract class LevelRoot : LevelComponent
{
    const float LeastToSee = 0.2f;

    /// Whoever burns staggers about before he falls.
    const float LongestFall = 1.3f;

    [Designer] ScriptableEventNoParam OnWinLevelEvent;
    [Designer] ScriptableEventNoParam OnLoseLevelEvent;
    [Designer] FloatVariable zoomCameraSizeSO;
    [Designer] IntVariable? levelLoseTypeVariable;
    [Designer] protected float timeDelayShowWin = 3;
    [Designer] float timeDelayShowLose = 2;
    /// From the death of an enemy: a victory waits until he has fallen.
    [Designer] float timeToFall;
    /// From the announcement; by then the popup covers the board.
    [Designer] float timeDelayClear;
    [Designer] float camZoomSize = 7.5f;
    [Designer] protected float camZoomSizeLose = 7.5f;

    [Designer] ScriptableEventNoParam enemyDieEvent;
    [Designer] PuzzleContainer puzzleContainer;

    float lastDeath = float.NegativeInfinity;

    public float CamZomSize { get => camZoomSize; set => camZoomSize = value; }
    public float CamZoomSizeLose { get => camZoomSizeLose; set => camZoomSizeLose = value; }

    protected override void OnCreated()
    {
        Listen(enemyDieEvent, NoteDeath);
        var order = 0;
        foreach (var pin in SceneObject.GetComponentsInChildren<Pin>(includeInactive: true)) pin.SetOrder(++order);
    }

    public override void OnWinLevel() => StartRoutine(Win());
    public override void OnLoseLevel() => StartRoutine(Lose());

    /// Whether the camera shows the hero after a loss from nearer than usual.
    protected abstract bool IsShownFromNear(ECharacterDieReason reason);

    protected virtual void ClearBoard(bool withTargets) { }

    /// Where enemies come again and again, those who die after a victory hold it up no longer.
    void NoteDeath()
    {
        if (round.IsOpen) lastDeath = Time.Now;
    }

    IEnumerator Win()
    {
        yield return Wait.Seconds(timeDelayShowWin);
        if (round.IsLost) yield break;
        round.Settle();
        yield return Wait.Until(() => Time.Now >= MathF.Max(lastDeath + timeToFall, round.EndOfFinale));
        zoomCameraSizeSO.Value = camZoomSize;
        OnWinLevelEvent.Raise();
        // Around a story that comes first, the board is still seen.
        yield return Wait.Until(() => puzzleContainer.PreviewChapterData == null);
        yield return Wait.Seconds(timeDelayClear);
        ClearBoard(withTargets: false);
    }

    /// All losses have one beat, which begins with the death, also where that is told later. Before a board is given up, it has passed.
    float TimeToSeeLoss()
    {
        if (round.Loss.IsGivenUp) return LeastToSee;
        var victim = round.Loss.At?.GetComponentInParent<Figure>(includeInactive: true);
        var passed = victim is { IsDead: true } ? Time.Now - victim.TimeOfDeath : 0;
        return Math.Max(timeDelayShowLose - passed, LeastToSee);
    }

    IEnumerator Lose()
    {
        yield return Wait.Seconds(TimeToSeeLoss());
        // How the hero ends is seen before anything covers him.
        var latest = Time.Now + LongestFall;
        yield return Wait.Until(() => Time.Now >= latest || !Runtime.Current.Scenes.FindAll<Figure>().Exists(static figure => figure is not Enemy && figure.IsGoingDown));
        round.Settle();
        var isNear = levelLoseTypeVariable != null && IsShownFromNear((ECharacterDieReason)levelLoseTypeVariable.Value);
        zoomCameraSizeSO.Value = isNear ? camZoomSizeLose : camZoomSize;
        OnLoseLevelEvent.Raise();
        yield return Wait.Seconds(timeDelayClear);
        ClearBoard(withTargets: true);
    }
}
