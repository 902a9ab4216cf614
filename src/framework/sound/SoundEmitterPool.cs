namespace Orvane;

/// The players of sounds that are idle at the moment.
public class SoundEmitterPool : ComponentPool<SoundEmitter>
{
    [Designer] SoundEmitterFactory factory;

    /// Only a SoundEmitterFactory fits; any other kind leaves the pool without one.
    public override IFactory<SoundEmitter>? Factory
    {
        get => factory;
        set => factory = (value as SoundEmitterFactory)!;
    }
}

public class SoundEmitterFactory : ScriptableFactory<SoundEmitter>
{
    [Designer] SoundEmitter prefab;

    public override SoundEmitter Create() => prefab.SceneObject.Copy().GetComponent<SoundEmitter>()!;
}
