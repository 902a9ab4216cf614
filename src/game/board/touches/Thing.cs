namespace Lavafall;

/// What has been touched, or what that is a part of. It is found out at the first touch, and anew when the object has got
/// another tag, layer or parent.
sealed class Thing
{
    /// Most are no more than what they are made of: all drops of water share one.
    static readonly Dictionary<Kind, Thing> plain = [];

    readonly Kind known;
    readonly IThing? self;
    readonly SceneObject? whole;

    Thing(Kind known, IThing? self, SceneObject? whole) => (this.known, this.self, this.whole) = (known, self, whole);

    internal Kind Is => self == null ? known : known | self.Is;

    internal static Thing Of(SceneObject touched)
    {
        if (touched.Finding is Thing found) return found;
        touched.Finding = found = Find(touched);
        return found;
    }

    /// The object that is this thing.
    internal SceneObject Whole(SceneObject touched) => whole ?? touched;

    static Thing Find(SceneObject touched)
    {
        var kind = ByTag(touched.Tag);
        if (touched.Layer == BoardLayers.Stone) kind |= Kind.Heavy;
        for (var node = touched.Transform; node != null; node = node.Parent)
        {
            var one = node.SceneObject;
            var (self, element) = (one.GetComponent<IThing>(), one.GetComponent<IFluid>());
            if (self == null && element == null) continue;
            if (element != null) kind |= element.GetFluidType().AsKind();
            if (one.GetComponent<Ball>() is { Type: not EBallType.Dirty }) kind |= Kind.Item;
            return self == null && one == touched ? Plain(kind) : new(kind, self, one);
        }
        return Plain(touched.Layer == BoardLayers.Fire ? kind | Kind.Heat : kind);
    }

    static Thing Plain(Kind kind) => plain.TryGetValue(kind, out var thing) ? thing : plain[kind] = new(kind, null, null);

    static Kind ByTag(string tag) => tag switch
    {
        "Player" => Kind.Hero,
        "Acid" => Kind.Acid,
        "Powered Up Acid" => Kind.StrongAcid,
        "Powered Up Bomb" => Kind.Flames,
        "Knife" => Kind.Knife,
        _ => Kind.Nothing,
    };
}

/// Says what it is, beside its element and its tag. It is asked at every touch, and may have become something else.
interface IThing
{
    Kind Is { get; }
}
