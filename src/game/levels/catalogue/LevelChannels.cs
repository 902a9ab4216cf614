namespace Orvane.LevelSystem;

/// Asks for the level of an index. The answer is its template, when that has been loaded; nothing when nobody answers.
public class ScriptableEventLoadLevel : ScriptableEventFunc<int, Task<LevelComponent?>>
{
    static readonly Task<LevelComponent?> none = Task.FromResult<LevelComponent?>(null);

    protected override Task<LevelComponent?> NoAnswer => none;
}

/// Asks for a template that has been loaded already.
public class ScriptableEventGetLevelCached : ScriptableEventFunc<LevelComponent?>;
