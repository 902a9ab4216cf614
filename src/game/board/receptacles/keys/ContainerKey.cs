/*
 * Plays one sequence for the single key it has room for: physics off, the key's turn, a shaking
 * padlock, the open padlock, then the swinging doors. Complete is called before the swing, so what
 * it sets off runs beside the doors.
 */
namespace Lavafall;

/// A padlocked double door, which the first key that falls into it opens.
public sealed class ContainerKey : Container
{
    const float ShownOpen = 0.5f, OpenAngle = -90;
    const int Shaking = 10;

    [Designer] Audio soundOpenDoor;
    [Designer] SceneObject Door1;
    [Designer] SceneObject Door2;
    [Designer] SceneObject lockClose;
    [Designer] SceneObject lockOpen;
    [Designer] float timeLockOpen = 0.7f;
    [Designer] float timeDoorOpen = 2.5f;

    protected override int Room => 1;

    protected override void OnCompleteMoveBall(Ball ball)
    {
        ball.Rig.Simulated = false;
        KeyTurn.Start(ball, () =>
        {
            sfxPlayEvent.Raise(soundOpenDoor);
            ball.SceneObject.SetActive(false);
            StartRoutine(OpenDoor());
        });
    }

    /// The doors begin where the shaking has brought the clock.
    IEnumerator OpenDoor()
    {
        float time = 0;
        for (; time < timeLockOpen; time += Time.Delta)
        {
            yield return null;
            lockClose.Transform.Turn = Dice.Range(-Shaking, Shaking);
        }
        lockClose.SetActive(false);
        lockOpen.SetActive(true);
        yield return Wait.Seconds(ShownOpen);
        lockOpen.SetActive(false);
        Complete();
        // The clock stood still while the open lock was shown. With 0.7 and 2.5 the doors start
        // near 0.7 / 2.5 * -90 = -25 degrees and swing for the remaining 1.8 seconds.
        while (time < timeDoorOpen)
        {
            yield return null;
            time += Time.Delta;
            // The cap keeps a long last frame from turning them past -90.
            var angles = new Vector3(0, OpenAngle * Math.Min(time / timeDoorOpen, 1), 0);
            Door1.Transform.LocalEulerAngles = Door2.Transform.LocalEulerAngles = angles;
        }
    }
}
