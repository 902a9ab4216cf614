namespace Lavafall;

/// Two bookcases that lean over the policeman. A full bar: he pushes them upright. An empty one: they bury him.
public sealed class BookcaseTap : TapProgressObject
{
    const float SecondsToEnd = 1.5f, WayAside = 2;

    /// Wobbles with this one, and falls by itself.
    [Designer] Transform bookCase2Transform;
    [Designer] float winRotateTime = 0.2f, loseRotateTime = 0.2f;
    /// Degrees at which they stand or lie at the end.
    [Designer] float winBookCase1Rotate, winBookCase2Rotate, loseBookCase1Rotate, loseBookCase2Rotate;
    [Designer] float delayTimeObjectPush = 0.3f;
    [Designer] CharacterRuntimeSetSO playerRuntimeSetSO;

    protected override void DoAffterFullAndHideProgress()
    {
        base.DoAffterFullAndHideProgress();
        FindPolice()?.PushBack();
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
        FindPolice()?.FallDown();
        Decide(SecondsToEnd, () => loseLevelEvent.Raise(ELossReason.OutOfTime, SceneObject));
    }

    void Turn(float first, float second, float seconds)
    {
        bookCase2Transform.Parent = Transform.Parent;
        tweens.Add(Tween.Rotation(Transform, new(0, 0, first), seconds));
        tweens.Add(Tween.Rotation(bookCase2Transform, new(0, 0, second), seconds));
    }

    Police? FindPolice()
    {
        foreach (var character in playerRuntimeSetSO.Items)
            if (character is Police police) return police;
        Log.Error($"{Name} leans over nobody: add a policeman with a Police component to the level.", this);
        return null;
    }
}
