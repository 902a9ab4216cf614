namespace Lavafall;

/// Something that a player can do on a board at this moment. The name says what it is, and where the board has several of one
/// name.
public readonly record struct BoardMove(string Name, IMove Move)
{
    public SceneObject Target => Move.Target;

    /// All of them.
    public static List<BoardMove> FindAll() => Find(static move => move.IsOpen);

    /// Also what is still on its way, as the dead end sees it.
    public static List<BoardMove> FindLeft() => Find(static move => move.IsLeft);

    static List<BoardMove> Find(Predicate<IMove> counts) => Runtime.Current.Scenes.FindAll<IMove>().FindAll(counts)
        .ConvertAll(static move => new BoardMove(NameOf(move.SceneObject), move));

    /// Nobody does it again, even without a plan: a lift goes up, down, and up again, and a pin that has just slid back would
    /// do so again.
    public bool IsPointless(IReadOnlyList<string> done, int mostTimes = 3)
    {
        var times = 0;
        foreach (var name in done)
            if (name == Name) times++;
        return times >= mostTimes || times > 0 && done[^1] == Name && Move is PinNormal;
    }

    /// Where to tap a thing that a proof names.
    internal static SceneObject TargetOf(SceneObject thing) => thing.GetComponent<IMove>()?.Target ?? thing;

    /// As the level's own template would write it.
    public static string NameOf(SceneObject thing) =>
        thing.Transform.Parent is { } parent && parent.SceneObject.GetComponent<LevelProof>() == null && parent.Parent != null
            ? $"{NameOf(parent.SceneObject)}/{thing.Name}" : thing.Name;
}
