namespace Lavafall;

/// Two bookcases that lean over the policeman. A full bar: he pushes them upright. An empty one: they bury him.
public sealed class BookcaseTap : TapProgressObject
{
    const float SecondsToEnd = 1.5f, WayAside = 2;

    /// As far as the taps bring them; the last push does the rest.
    const float WayByTaps = 0.8f;

    [Designer] Transform bookCase2Transform;
    [Designer] float winRotateTime = 0.2f, loseRotateTime = 0.2f;
    /// Degrees at which they stand or lie at the end.
    [Designer] float winBookCase1Rotate, winBookCase2Rotate, loseBookCase1Rotate, loseBookCase2Rotate;
    [Designer] float delayTimeObjectPush = 0.3f;
    [Designer] CharacterRuntimeSetSO playerRuntimeSetSO;

    Police? police;
    float lean, secondLean;

    /// Each stands on its own foot.
    protected override void OnStarted()
    {
        bookCase2Transform.Parent = Transform.Parent;
        (lean, secondLean) = (LeanOf(Transform), LeanOf(bookCase2Transform));
        police = FindPolice();
    }

    protected override float Move(float progress)
    {
        bookCase2Transform.Turn = secondLean + WayByTaps * progress * (winBookCase2Rotate - secondLean);
        return WayByTaps * progress * (winBookCase1Rotate - lean);
    }

    protected override void DoAfterPush() => police.Alive()?.Heave();

    protected override void DoAffterFullAndHideProgress()
    {
        base.DoAffterFullAndHideProgress();
        police.Alive()?.PushBack();
        After(delayTimeObjectPush, () =>
        {
            Turn(winBookCase1Rotate, winBookCase2Rotate, winRotateTime);
            tweens.Add(Tween.PositionX(Transform, Transform.Position.X + WayAside, winRotateTime));
        });
        Decide(SecondsToEnd, winLevelEvent.Raise);
    }

    protected override void DoAffterLose()
    {
        base.DoAffterLose();
        HideBar();
        Turn(loseBookCase1Rotate, loseBookCase2Rotate, loseRotateTime);
        police.Alive()?.FallDown();
        Decide(SecondsToEnd, () => loseLevelEvent.Raise(ELossReason.OutOfTime, SceneObject));
    }

    void Turn(float first, float second, float seconds)
    {
        tweens.Add(Tween.Rotation(Transform, new(0, 0, first), seconds));
        tweens.Add(Tween.Rotation(bookCase2Transform, new(0, 0, second), seconds));
    }

    static float LeanOf(Transform bookcase) => MathF.IEEERemainder(bookcase.Turn, 360);

    Police? FindPolice()
    {
        foreach (var character in playerRuntimeSetSO.Items)
            if (character is Police police) return police;
        Log.Error($"{Name} leans over nobody: add a policeman with a Police component to the level.", this);
        return null;
    }
}
