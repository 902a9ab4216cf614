using Orvane;

namespace Lavafall;

/// The hints of the level with the poisoned hero, as far as the board needs them: the countdown rests while they show.
public abstract class PoisonLevelTutorial : GameComponent
{
    public static event Action<bool>? pauseHealthBarEvent;

    protected static void PauseHealthBar(bool isPaused) => pauseHealthBarEvent?.Invoke(isPaused);
}
