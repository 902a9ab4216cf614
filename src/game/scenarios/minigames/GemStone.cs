/*
 * Taps lift the gem through `Move`, and a full bar hands over to the `CollectClue` routine, which
 * plays the ending by timed waits. The trembling nearby is started in `DoAfterFullProgress` and
 * ended by the routine, so the two events belong together.
 */
namespace Lavafall;

/// A gem in its rock, which comes out a little with each tap. A full bar: it rises, throbs and vanishes, and the level is won.
public sealed class GemStone : TapProgressObject
{
    const int Throbs = 5;
    const float SecondsToTurn = 1.25f, SecondsToRise = 1.75f, Rise = 1, SecondsOfThrob = 0.3f, Swollen = 1.5f;
    const float Rest = 0.3f, SecondsToVanish = 0.5f, Shrunk = 0.6f;
    const float WayByTaps = 0.7f;

    /// Things nearby tremble from the first to the second.
    [Designer] ScriptableEventNoParam startShinkEvent;
    [Designer] ScriptableEventNoParam endShinkEvent;
    [Designer] PlayerRuntimeSetSO playerRuntime;

    float place;

    protected override void OnStarted() => place = Transform.LocalPosition.Y;

    protected override float Move(float progress)
    {
        // Counted from the resting height, not from the last position, so repeated calls don't add
        // up: progress 0.5 puts it 0.35 above `place`.
        Transform.LocalPosition = Transform.LocalPosition with { Y = place + WayByTaps * progress };
        return 0;
    }

    public void MoveToPlayer() => StartRoutine(CollectClue());

    protected override void DoAfterFullProgress()
    {
        StopClock();
        startShinkEvent.Raise();
        playerRuntime.KingCharacter.Alive()?.Win();
    }

    protected override void DoAffterFullAndHideProgress() => MoveToPlayer();

    IEnumerator CollectClue()
    {
        var size = Transform.LocalScale.X;
        tweens.Add(Tween.Rotation(Transform, default, SecondsToTurn));
        tweens.Add(Tween.PositionY(Transform, Transform.Position.Y + Rise, SecondsToRise));
        for (var throb = 1; throb <= Throbs; throb++)
        {
            // Even throbs swell and odd ones return, so with five it grows twice and ends at its
            // own size.
            tweens.Add(Tween.Scale(Transform, throb % 2 == 0 ? size * Swollen : size, SecondsOfThrob));
            yield return Wait.Seconds(SecondsOfThrob);
        }
        // Throbs and rest take 1.8 seconds together, just longer than the rise of 1.75, so it
        // shrinks only at the top.
        yield return Wait.Seconds(Rest);
        tweens.Add(Tween.Scale(Transform, size * Shrunk, SecondsToVanish));
        yield return Wait.Seconds(SecondsToVanish);
        SceneObject.SetActive(false);
        endShinkEvent.Raise();
        // A level that has been decided in the meantime gets no win on top.
        if (!IsLevelOver) winLevelEvent.Raise();
    }
}
