namespace Lavafall;

/// What is known of an object since its first touch. The parts of a pin share one.
sealed class Role(Kind kind, SceneObject owner)
{
    internal Kind Is { get; set; } = kind;

    /// The thing itself: what has been touched may be a part of it.
    internal SceneObject Owner { get; } = owner;

    internal static Role Of(SceneObject touched) => touched.Role as Role ?? Find(touched);

    static Role Find(SceneObject touched)
    {
        var role = new Role(ByTag(touched.Tag) | ByLayer(touched.Layer), touched);
        for (var node = touched.Transform; node != null; node = node.Parent)
        {
            var one = node.SceneObject;
            var kind = Named(one);
            if (kind == Kind.Nothing) continue;
            role = new Role(role.Is | kind, one);
            break;
        }
        touched.Role = role;
        return role;
    }

    static Kind Named(SceneObject one)
    {
        var kind = one.GetComponent<IThing>()?.Is ?? Kind.Nothing;
        if (one.GetComponent<IFluid>() is { } element) kind |= (Kind)(1UL << (int)element.GetFluidType());
        if (one.GetComponent<Ball>() is { } ball) kind |= Kind.Item | (Kind)(1UL << (int)ball.Type);
        return kind;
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

    static Kind ByLayer(int layer) =>
        layer == BoardLayers.Fire ? Kind.Heat : layer == BoardLayers.Stone ? Kind.Stone : Kind.Nothing;
}
