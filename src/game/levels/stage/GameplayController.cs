namespace Orvane.SceneFlow;

/// Runs the gameplay scene around the level.
public partial class GameplayController : GameComponent
{
    /// How the current level has ended.
    public enum EGamePlayState { IDLE, WIN, LOSE }

    /// Why the player leaves the level; the popup that asks whether he is sure reads the name.
    public enum QuitLevelType { BackToMenu, Replay, EndPopup }
}
