namespace Orvane;

/// Keeps a copy of the current language's template below its object.
public class LocalePrefabComponent : LocaleComponent
{
    [Designer] LocalePrefab? prefab;
    SceneObject? _instance;

    /// Like `ForceUpdate`, but tells nobody.
    public void LocalizeWithPrefab() => TryUpdateComponentLocalization();

    protected override bool TryUpdateComponentLocalization()
    {
        if (prefab == null) return false;
        _instance.Alive()?.Destroy();
        _instance = prefab.Value.Alive()?.Copy(Transform);
        return true;
    }
}
