namespace Orvane;

/// A shared asset that makes things for a pool.
public abstract class ScriptableFactory<T> : DataAsset, IFactory<T>
{
    public abstract T Create();
}

/// Makes copies of one template.
public class GameObjectFactory : ScriptableFactory<SceneObject>
{
    [Designer] SceneObject template;

    public override SceneObject Create() => template.Copy();
}
