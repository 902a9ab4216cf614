/*
 * Picks out the active joints of a step and runs them in list order. Begin has to run first, as
 * WarmStart and Solve walk only the list it fills; a joint left out of it forgets its impulses.
 */
namespace Lavafall.Engine.Solver;

/// The joints that hold in the running step.
sealed class JointSolver
{
    readonly List<Joint> active = [];

    public void Begin(List<Joint> joints)
    {
        active.Clear();
        foreach (var joint in joints)
            if (joint.IsActive)
            {
                joint.Prepare();
                active.Add(joint);
            }
            else joint.Forget();
    }

    public void WarmStart(Motion[] motions)
    {
        foreach (var joint in active) joint.WarmStart(ref motions[joint.A.Slot], ref motions[joint.B.Slot]);
    }

    public void Solve(Motion[] motions, float seconds, bool soft)
    {
        var step = new JointStep(seconds, soft);
        foreach (var joint in active) joint.Solve(ref motions[joint.A.Slot], ref motions[joint.B.Slot], step);
    }
}
