namespace Lavafall;

/// Some look different in each land, with the same name, size and moves. It stands with the walls, which tell the land.
public sealed class LocalFigures : GameComponent, ITemplateHook
{
    /// A level needs the pictures of those who are in it.
    [Designer(OnDemand = true)] LocalLook[] looks = [];

    void ITemplateHook.AfterTemplateLoaded()
    {
        foreach (var figure in Transform.Root.SceneObject.GetComponentsInChildren<SkeletalAnimation>(includeInactive: true))
            if (Array.Find(looks, look => look.elsewhere == figure.Asset) is { } look) figure.Asset = look.here;
    }
}

/// How somebody looks here whom one knows from elsewhere.
public sealed class LocalLook
{
    [Designer] internal readonly SkeletonAsset elsewhere, here;
}
