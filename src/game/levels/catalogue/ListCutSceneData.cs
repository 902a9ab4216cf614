namespace Orvane.SceneFlow;

/// Which levels begin with a cut-scene.
public class ListCutSceneData : DataAsset
{
    [Designer] public readonly List<CutSceneData> data = [];

    /// The place of the scene before this level, or -1.
    internal int Find(IntVariable levelIndex)
    {
        var level = CommonUtil.LevelNumber(levelIndex) - 1;
        return data.FindIndex(scene => scene.level == level && !scene.IsOver);
    }
}

/// Where the player is after a scene. At home he isn't shown it again, or he would never get to the level.
public enum ECutSceneType { GO_TASK, GO_LEVEL, GO_HOME }
public enum ECutSceneStartType { END_LEVEL, IN_HOME }

public class CutSceneData
{
    /// The index of the level. When levels come again, it counts on.
    [Designer] public readonly int level;
    [Designer] public readonly ECutSceneType type;
    [Designer] public readonly ECutSceneStartType startType;

    internal bool IsOver
    {
        get => type == ECutSceneType.GO_HOME && Data.Load(OverKey, false);
        set => Data.Save(OverKey, value);
    }

    string OverKey => $"cut_scene_{level}_over";
}
