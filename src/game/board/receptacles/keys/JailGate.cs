namespace Lavafall;

/// The gate of a jail, which swings open when its key has come. The prisoner turns his head from time to time: the end
/// waits until he looks ahead again.
public abstract class JailGate : Container
{
    const float KeyWiggles = 0.5f, WiggleTime = 0.1f;

    [Designer] protected Audio soundOpenDoor;
    /// Of the prisoner's animation, and when he has turned his head in it.
    [Designer] float timeAnimJail = 4;
    [Designer] float timeAnimJailFlipHeadStart = 1;
    [Designer] float timeAnimJailFlipHeadEnd = 3;
    /// When it first begins.
    [Designer] float timeDelayStart = 5.7f;
    [Designer] SceneObject gate;
    [Designer] float timeGateOpen = 2.5f;
    /// On the board, not from the jail.
    [Designer] float hingeX = 2.8f;
    /// How far the key wiggles, in degrees.
    [Designer] float offset = 10;

    float timeCurrent;

    internal override bool IsWinning => HasTaken;

    /// What the prisoner does before he begins anew.
    protected virtual float TimeBetween => 0;

    protected abstract void EndLevel();

    /// The key has done its work.
    protected virtual void OnUnlocked() { }

    protected override void Tick()
    {
        base.Tick();
        timeCurrent += Time.Delta;
    }

    protected override void OnCompleteMoveBall(Ball ball)
    {
        ball.Rig.Simulated = false;
        var key = ball.Transform;
        Tween.LocalEulerAngles(key, new(0, 0, -offset), new(0, 0, offset),
            new(WiggleTime) { Cycles = -1, CycleMode = CycleMode.Yoyo });
        After(KeyWiggles, () =>
        {
            Tween.StopAll(key);
            ball.SceneObject.SetActive(false);
            OnUnlocked();
            StartRoutine(OpenDoor());
        });
        After(TimeDelayNeed(timeCurrent), EndLevel);
    }

    internal float TimeDelayNeed(float now)
    {
        var time = now - timeDelayStart + TimeBetween + KeyWiggles;
        time -= timeAnimJail * MathF.Floor(time / timeAnimJail);
        var looksAside = time > timeAnimJailFlipHeadStart && time < timeAnimJailFlipHeadEnd;
        return KeyWiggles + (looksAside ? timeAnimJailFlipHeadEnd - time : 0);
    }

    IEnumerator OpenDoor()
    {
        sfxPlayEvent.Raise(soundOpenDoor);
        var (place, size) = (gate.Transform.Position, gate.Transform.LocalScale);
        for (float time = 0; time < timeGateOpen;)
        {
            yield return null;
            time += Time.Delta;
            // Seen from the front, it becomes narrow at its hinge.
            var width = MathF.Cos(Math.Min(time / timeGateOpen, 1) * MathF.PI / 2);
            gate.Transform.Position = place with { X = hingeX + (place.X - hingeX) * width };
            gate.Transform.LocalScale = size with { X = size.X * width };
        }
        gate.SetActive(false);
    }
}

/// The jail of the first story level: its own scene follows.
public sealed class ContainerKeyLevel1 : JailGate
{
    [Designer] ScenarioLevel1 scenarioLevel;
    [Designer] float timeAnimMoveDelay = 1;

    protected override float TimeBetween => timeAnimMoveDelay;
    protected override void EndLevel() => scenarioLevel.EndScene();

    protected override void OnUnlocked()
    {
        sfxPlayEvent.Raise(soundOpenDoor);
        EventDispatcher.Dispatch(EventDispatcherName.OnHidePinMap);
    }
}

/// The jail of the third.
public sealed class ContainerKeyLevel3 : JailGate
{
    /// The prisoner is seen free for so long before the level ends.
    [Designer] float secondsFree;

    protected override void EndLevel() => After(secondsFree, Complete);
}
