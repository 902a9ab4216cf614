namespace Orvane.LevelSystem;

/// Finds the template of a running level index and loads it. It lives as long as the game, and remembers the last two.
/// Loading puts nothing on the stage. The level after the one that was asked for is made ready, too, so that it appears
/// at once.
public class LevelCoordinator : GameComponent
{
    [Designer] string id = "normal";
    [Designer] IntVariable currentLevelIndex;
    [Designer] ScriptableEventLoadLevel eventLoadLevel;
    [Designer] ScriptableEventGetLevelCached eventGetNextLevelLoaded;
    [Designer] ScriptableEventGetLevelCached eventGetPreviousLevelLoaded;
    [Designer] ELoopType loopType = ELoopType.Shuffle;
    [Designer] LevelSetting[] levelSettings;

    /// The level before, the one on the stage and the one after it. Older ones make room.
    const int Kept = 3;
    readonly List<(string Address, ContentHandle<SceneObject> Template)> kept = [];

    LevelComponent? previousLevelLoaded, nextLevelLoaded;
    LevelSegments segments;
    int comingIndex;

    /// How often the levels have been put in a new order, plus one.
    public int NgNumber
    {
        get => Data.Load($"level_{id}_ng_number", 1);
        set => Data.Save($"level_{id}_ng_number", value);
    }

    protected override void OnCreated()
    {
        segments = new(Array.ConvertAll(levelSettings, setting =>
            new LevelKind(setting.LevelType.Value, setting.TotalLevel, setting.NumberInSegment)));
        CheckCacheLevel(currentLevelIndex.Value);
        Listen(eventLoadLevel, LoadLevel);
        Listen(eventGetNextLevelLoaded, GetNextLevel);
        Listen(eventGetPreviousLevelLoaded, GetPreviousLevel);
        Runtime.Current.Scenes.SceneLoaded += OnSceneLoaded;
    }

    protected override void OnDestroyed() => Runtime.Current.Scenes.SceneLoaded -= OnSceneLoaded;

    /// One catalogue serves every level mode.
    public Task<LevelComponent?> LoadLevel(int currentLevelIndex) => LoadNormalLevel(currentLevelIndex);

    public async Task<LevelComponent?> LoadNormalLevel(int currentLevelIndex)
    {
        var (setting, number) = Find(currentLevelIndex);
        var address = AddressOf(setting, number);
        var template = await Template(address);
        var level = template.GetComponent<LevelComponent>() ?? throw new InvalidDataException(
            $"The template {address} is no level: its root has no LevelNormal or other LevelComponent.");
        level.Init(number, currentLevelIndex);
        template.GetComponent<LevelVariation>()?.Apply();
        if (nextLevelLoaded != null) previousLevelLoaded = nextLevelLoaded;
        MakeReady(currentLevelIndex + 1).Forget();
        return nextLevelLoaded = level;
    }

    static bool IsPlaying => Runtime.Current.Scenes.Find("gameplay") != null;

    /// Not before somebody plays: the start of the game has enough to load.
    async Task MakeReady(int levelIndex)
    {
        comingIndex = levelIndex;
        await Frames.Until(static () => IsPlaying);
        if (comingIndex != levelIndex) return;               // another one has been asked for since
        // Only its turn may put the levels in a new order.
        if (levelIndex >= segments.TotalLevel * NgNumber) return;
        var (setting, number) = Find(levelIndex);
        _ = Template(AddressOf(setting, number));
    }

    ContentHandle<SceneObject> Template(string address)
    {
        kept.RemoveAll(one => one.Address == address);
        // Without a stage, the change to it still has to come: it covers the first frame, and home needn't wait.
        var template = Content.LoadTemplate(address, atOnce: !IsPlaying);
        kept.Add((address, template));
        if (kept.Count > Kept) LetGo(kept[0]);
        return template;
    }

    /// Home only needs the level that can be played from there.
    void OnSceneLoaded(Scene scene, SceneMode mode)
    {
        if (scene.Name != SceneLoader.Home) return;
        previousLevelLoaded = null;
        foreach (var one in kept.FindAll(one => one.Template.Result != nextLevelLoaded?.SceneObject)) LetGo(one);
    }

    void LetGo((string Address, ContentHandle<SceneObject> Template) one)
    {
        one.Template.Release();
        kept.Remove(one);
    }

    public LevelComponent? GetNextLevel() => nextLevelLoaded;
    public LevelComponent? GetPreviousLevel() => previousLevelLoaded;

    /// The kind of a level and the number of its template, from 1.
    internal (LevelSetting Setting, int Number) Find(int levelIndex)
    {
        var (type, index) = segments.Find(levelIndex);
        var setting = Array.Find(levelSettings, one => one.LevelType.Value == type)!;
        if (levelIndex < segments.TotalLevel) return (setting, index + 1);
        index %= setting.TotalLevel;
        if (loopType == ELoopType.Sequential) return (setting, index + 1);
        if (levelIndex >= segments.TotalLevel * NgNumber) ShuffleAll();
        // There may have been more or fewer levels when the order was made.
        if (setting.CacheLevels.Count != setting.TotalLevel) MakeCacheLevel(setting);
        return (setting, setting.CacheLevels[index] + 1);
    }

    void CheckCacheLevel(int currentLevelIndex)
    {
        if (currentLevelIndex >= segments.TotalLevel * NgNumber) ShuffleAll();
        else
            foreach (var setting in levelSettings)
                setting.CacheLevels = Data.Load<List<int>>(CacheKey(setting), []);
    }

    void ShuffleAll()
    {
        foreach (var setting in levelSettings) MakeCacheLevel(setting);
        NgNumber++;
    }

    void MakeCacheLevel(LevelSetting setting)
    {
        var order = new List<int>(setting.TotalLevel);
        for (var level = 0; level < setting.TotalLevel; level++)
            order.Add(Array.Find(setting.LevelsLoopReplace, one => one.source == level)?.replace ?? level);
        order.Shuffle();
        setting.CacheLevels = order;
        Data.Save(CacheKey(setting), order);
    }

    static string AddressOf(LevelSetting setting, int number) => string.Format(setting.Schema, number);

    string CacheKey(LevelSetting setting) => $"level_{id}_{setting.LevelType}_cache";
}

/// How the levels go on once all have been played.
public enum ELoopType { Sequential, Shuffle }
