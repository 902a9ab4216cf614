/*
 * Offers the steps that its subclasses string together in OnCompleteMoveBall: Cut takes the
 * scissors out of physics and loops their blades, Fly moves them and reports the arrival, Drop
 * returns them to physics with still blades.
 */
namespace Lavafall;

/// Takes scissors, and has them cut.
public abstract class ScissorsScene : Container
{
    const float FlightTime = 0.5f;

    [Designer] protected Audio scissorSound;

    /// They fly there, upright.
    protected static void Fly(Ball scissors, SceneObject to, Action then)
    {
        Tween.Rotation(scissors.Transform, Vector3.Zero, FlightTime);
        Tween.Position(scissors.Transform, to.Transform.Position, FlightTime).OnComplete(then);
    }

    protected void Cut(Ball scissors)
    {
        scissors.Rig.Simulated = false;
        // Scissors without a skeletal animation still make the sound.
        Blades(scissors)?.PlayAnimation("Cut", loop: true).Forget();
        sfxPlayEvent.Raise(scissorSound);
    }

    protected static void Freeze(Ball scissors)
    {
        // The cut loops without end, so it has to be halted; time scale 0 holds its current pose.
        if (Blades(scissors) is { } blades) blades.TimeScale = 0;
    }

    /// Done: they fall on.
    protected static void Drop(Ball scissors)
    {
        scissors.Rig.Simulated = true;
        Freeze(scissors);
    }

    protected Tween Fade(Renderer look, float to, float seconds) =>
        Tween.Custom(look.Alpha, to, seconds, alpha => look.Alpha = alpha, look);

    static SkeletalAnimation? Blades(Ball scissors) => scissors.SceneObject.GetComponentInChildren<SkeletalAnimation>();
}
