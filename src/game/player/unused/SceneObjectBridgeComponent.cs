namespace Orvane.SceneFlow;

/// Answers a channel that asks for an object of this scene: where the coins fly to, for example.
public class SceneObjectBridgeComponent : GameComponent
{
    [Designer] ScriptableEventGetSceneObject getSceneObjectEvent;
    [Designer] SceneObject target;

    protected override void OnEnabled() => Listen(getSceneObjectEvent, Answer);

    SceneObject Answer() => target;
}
