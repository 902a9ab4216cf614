using Orvane;

namespace Lavafall;

/// Joystick and attack button, as far as the heroes need them whom the player steers.
public abstract class PlayerMovementController : GameComponent
{
    /// In each frame in which he holds the joystick: which way, how high on the screen, how far.
    public static event Action<EFourDirection, float, float>? controlPlayerEvent;

    /// The same in the endless brawl, where the hero goes up and down, too.
    public static event Action<Vector2>? controlPlayerLevelEndlessEvent;
    public static event Action? stopPlayerMovementEvent;
    public static event Action? playerAttackEvent;

    protected static void Steer(EFourDirection direction, float mousePositionY, float strength) =>
        controlPlayerEvent?.Invoke(direction, mousePositionY, strength);

    protected static void Steer(Vector2 way) => controlPlayerLevelEndlessEvent?.Invoke(way);
    protected static void Stop() => stopPlayerMovementEvent?.Invoke();
    protected static void Attack() => playerAttackEvent?.Invoke();
}

public enum EFourDirection { Top, Down, Left, Right }

/// What somebody is doing whom the player steers, or who fights him.
public enum PlayerLevelPlatformerState { Idle, Walk, Climb, SlideDown, Fall, CrawlIdle, Crawl, ATTACK, DIE }
