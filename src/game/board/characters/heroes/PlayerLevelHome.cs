using Orvane;

namespace Lavafall;

/// The hero of the home levels, as far as other parts of a level need him: he tells when he walks in and has arrived.
public abstract class PlayerLevelHome : GameComponent
{
    public static event Action? levelTransitionStartedEvent;
    public static event Action? levelTransitionCompletedEvent;

    protected static void TellStart() => levelTransitionStartedEvent?.Invoke();
    protected static void TellArrival() => levelTransitionCompletedEvent?.Invoke();
}
