namespace Orvane.LevelSystem;

public enum AfterLevelAction { GoToNextLevel, ShowCutscene, ShowTask }
public enum AfterCutsceneAction { GoToNextLevel, BackToMenu }

/// What is special about single levels, by their index; all others have the default.
public abstract class LevelTable<T> : DataAsset
{
    [Designer] IntVariable currentLevelIndex;
    [Designer] T @default;
    [Designer] List<LevelEntry<T>> levels = [];

    public T Default => @default;

    protected T Current =>
        levels.Find(entry => entry.level == currentLevelIndex.Value) is { } entry ? entry.value : @default;
}

public class LevelEntry<T>
{
    [Designer] internal int level;
    [Designer] internal T value;
}

public class AfterLevelActionList : LevelTable<AfterLevelAction>;

public class AfterCutsceneActionList : LevelTable<AfterCutsceneAction>
{
    public AfterCutsceneAction GetAfterCutsceneAction() => Current;
}

/// How the hero waits for his victory.
public class BeforeWinAnimationList : LevelTable<string>
{
    public string GetBeforeWinAnimation() => Current;
}

/// What the hero does when he has arrived.
public class LevelTransitionEndAnimationList : LevelTable<string>
{
    public string GetEndLevelTransitionAnimation() => Current;
}
