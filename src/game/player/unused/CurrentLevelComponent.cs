namespace Orvane.SceneFlow;

/// Names the current level whenever it is shown.
public class CurrentLevelComponent : GameComponent
{
    [Designer] IntVariable currentLevel;
    [Designer] Text text;

    /// Also follow the level while it is on the screen.
    [Designer] bool subscribe;

    protected override void OnEnabled()
    {
        Show(currentLevel.Value);
        if (subscribe) Listen(currentLevel, Show);
    }

    void Show(int index) => text.Value = $"Level {index + 1}";
}
