namespace Orvane.LevelSystem;

/// An enemy comes to the gate behind which the hero is safe, and batters it while the seconds run. Then it gives way, and
/// he hunts like the others. Stands after its enemy in the template, so that he is there before he is hidden.
public sealed class LevelEnemyChase : GameComponent, IHurries
{
    const float Away = 900, SecondsToSlide = 1;
    const float ComesFrom = 8, StopsBefore = 1.6f, SecondsToCome = 3.6f;
    const float Step = 0.1f, GateGivesWayAfter = 0.65f, HuntsAfter = 1.167f;
    const int TicksPerSecond = 10, TicksWhenAllIsDone = 3, SecondsBetweenBlows = 4, LastWarning = 6, WarningFlashes = 3;

    /// The panel with the seconds.
    [Designer] UIRect container;
    [Designer] Text secondRemainingText;
    [Designer] Image dangerVignetteImage;
    [Designer] ButcherLevelSurvivor enemy;
    [Designer] int secondToCountdown;
    /// How near the camera goes to him when the gate is open.
    [Designer] float camZoomWhenEndTimeSize = 5;
    [Designer] GateRuntimeSetSO gateRuntime;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;

    RoutineHandle? countdown;
    Tween slide, warning;
    float place;
    bool isPaused, hasReachedGate;

    /// With him, and how much the camera shows.
    public static event Action<Transform, float>? timeRunOutEvent;

    protected override void OnCreated()
    {
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), ShowThenCount);
        Listen(winLevelEvent, loseLevelEvent, Stop);
        TutorialLevelSurvivor.pauseLevelSurvivorCountdownEvent += Pause;
        place = container.AnchoredPosition.X;
        secondRemainingText.Value = secondToCountdown.ToString();
        container.SceneObject.SetActive(false);
        enemy.SceneObject.SetActive(false);
        dangerVignetteImage.SceneObject.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        TutorialLevelSurvivor.pauseLevelSurvivorCountdownEvent -= Pause;
        slide.Stop();
        warning.Stop();
    }

    public void ShowThenCount() => ShowUI(Count);

    public void ShowUI(Action onShowUICompleted)
    {
        container.AnchoredPosition = new(place - Away, container.AnchoredPosition.Y);
        container.SceneObject.SetActive(true);
        SlideTo(place).OnComplete(onShowUICompleted);
    }

    public void HideUI() => SlideTo(place - Away).OnComplete(() => container.SceneObject.SetActive(false));

    public void Count()
    {
        countdown?.Stop();
        countdown = StartRoutine(CountDown());
    }

    /// The seconds wait; whoever is on his way comes nearer.
    public void Pause(bool isPause) => isPaused = isPause;

    public void Stop()
    {
        countdown?.Stop();
        enemy.Alive()?.SetNormalEnemy(false);
        HideUI();
    }

    public void PlayVignetteEffect()
    {
        warning.Stop();
        warning = WarningFlash.Play(dangerVignetteImage, WarningFlashes);
    }

    IEnumerator CountDown()
    {
        var gate = gateRuntime.Items[0];
        Approach(gate.Position.X);
        PlayVignetteEffect();
        var remaining = secondToCountdown;
        for (var tick = TicksPerSecond; remaining > 0; tick++)
        {
            yield return Wait.Seconds(Step);
            if (isPaused || DangerTime.IsStill || tick < (HasMoves() ? TicksPerSecond : TicksWhenAllIsDone)) continue;
            tick = 0;
            secondRemainingText.Value = (--remaining).ToString();
            if (remaining == LastWarning) PlayVignetteEffect();
            if (remaining % SecondsBetweenBlows != 0 || !hasReachedGate) continue;
            enemy.PlayAttackGate();
            if (enemy.BreaksGates) gate.Vibrate();
        }
        yield return Wait.Seconds(GateGivesWayAfter);
        if (enemy.BreaksGates) gate.Break();
        else gate.Open();
        yield return Wait.Seconds(HuntsAfter - GateGivesWayAfter);
        enemy.SetNormalEnemy(true);
        if (enemy.IsZoomCameraWhenAttack) timeRunOutEvent?.Invoke(enemy.Transform, camZoomWhenEndTimeSize);
        HideUI();

        // Nobody should have to watch a clock when nothing is left to do.
        bool HasMoves() => Transform.Parent!.SceneObject.GetComponentsInChildren<IMove>().Exists(static move => move.IsLeft);
    }

    void Approach(float gate)
    {
        enemy.Transform.Position = enemy.Transform.Position with { X = gate - ComesFrom };
        enemy.SceneObject.SetActive(true);
        enemy.Run();
        enemy.Go(gate - StopsBefore, SecondsToCome).OnComplete(() =>
        {
            enemy.Idle(true);
            hasReachedGate = true;
        });
    }

    Tween SlideTo(float x)
    {
        slide.Stop();
        return slide = Tween.AnchoredPosition(container, new(x, container.AnchoredPosition.Y), SecondsToSlide);
    }
}
