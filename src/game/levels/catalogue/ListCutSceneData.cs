namespace Orvane.SceneFlow;

/// Which levels begin with a cut-scene.
public class ListCutSceneData : DataAsset
{
    [Designer] public readonly List<CutSceneData> data = [];
}

public enum ECutSceneType { GO_TASK, GO_LEVEL }
public enum ECutSceneStartType { END_LEVEL, IN_HOME }

public class CutSceneData
{
    /// The index of the level.
    [Designer] public readonly int level;
    [Designer] public readonly ECutSceneType type;
    [Designer] public readonly ECutSceneStartType startType;
}
