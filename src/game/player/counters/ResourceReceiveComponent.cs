/// Where a reward that is sent through its channel flies to and disappears.
public class ResourceReceiveComponent : GameComponent
{
    const float Seconds = 1;

    [Designer] ScriptableEventSceneObject resourceRewardMoveEvent;

    /// Raised at each arrival, for the counters.
    [Designer] ScriptableEventNoParam? notiUpdateResourceEvent;

    protected override void OnCreated() => Listen(resourceRewardMoveEvent, Receive);

    void Receive(SceneObject reward)
    {
        reward.Transform.Parent = Transform;
        Tween.LocalPosition(reward.Transform, Vector3.Zero, Seconds).OnComplete(() =>
        {
            reward.Destroy();
            notiUpdateResourceEvent.Alive()?.Raise();
        });
    }
}
