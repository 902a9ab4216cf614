namespace Lavafall;

/// Something that a player can do on a board at this moment: he taps `Target`. The name says what it is, and where the
/// board has several of one name.
public readonly record struct BoardMove(string Name, SceneObject Target)
{
    /// All of them: pins that are not on their way, on fire or in ice, sliders, and ropes that are whole.
    public static List<BoardMove> FindAll()
    {
        var moves = new List<BoardMove>();
        foreach (var pin in Runtime.Current.Scenes.FindAll<Pin>())
            if (pin.SceneObject.ActiveInHierarchy && !pin.IsMove && pin is not PinElemental { CanMove: false })
            {
                var target = pin is PinMove ? pin.Transform.Children[1] : pin.Transform;
                moves.Add(new(PathOf(pin.Transform), target.SceneObject));
            }
        foreach (var rope in Runtime.Current.Scenes.FindAll<Rope>())
            if (rope.CanBeCut) moves.Add(new(PathOf(rope.Transform), TargetOf(rope.SceneObject)));
        return moves;
    }

    /// Nobody does it again, even without a plan: a lift goes up, down, and up again, and a pin that has just slid back would
    /// do so again.
    public bool IsPointless(IReadOnlyList<string> done, int mostTimes = 3)
    {
        var times = 0;
        foreach (var name in done)
            if (name == Name) times++;
        return times >= mostTimes || times > 0 && done[^1] == Name && Target.GetComponent<PinNormal>() != null;
    }

    /// Where to tap a thing that a proof names: a rope is cut in the middle.
    internal static SceneObject TargetOf(SceneObject thing) =>
        thing.GetComponent<Rope>()?.GetNodes() is { Count: > 0 } links ? links[links.Count / 2].SceneObject : thing;

    /// As the level's own template would write it.
    static string PathOf(Transform place) =>
        place.Parent is { } parent && parent.SceneObject.GetComponent<LevelProof>() == null && parent.Parent != null
            ? $"{PathOf(parent)}/{place.SceneObject.Name}" : place.SceneObject.Name;
}
