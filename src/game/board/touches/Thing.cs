namespace Lavafall;

/// What has been touched, or what that is a part of. It is found out at the first touch, and anew when the object has got
/// another tag, layer or parent.
sealed class Thing
{
    readonly Kind known;
    readonly IThing? self;

    Thing(SceneObject touched)
    {
        (Object, known) = (touched, ByTag(touched.Tag));
        if (touched.Layer == BoardLayers.Stone) known |= Kind.Heavy;
        IFluid? element = null;
        for (var node = touched.Transform; node != null && self == null && element == null; node = node.Parent)
        {
            (self, element) = (node.SceneObject.GetComponent<IThing>(), node.SceneObject.GetComponent<IFluid>());
            if (self != null || element != null) Object = node.SceneObject;
        }
        if (element != null) known |= element.GetFluidType().AsKind();
        else if (touched.Layer == BoardLayers.Fire) known |= Kind.Heat;
    }

    internal SceneObject Object { get; }
    internal Kind Is => self == null ? known : known | self.Is;

    internal static Thing Of(SceneObject touched)
    {
        if (touched.Finding is Thing found) return found;
        touched.Finding = found = new(touched);
        return found;
    }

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
