namespace Lavafall;

/// Makes the pooled rocks before the first one is needed, and takes them back when a level begins anew.
public sealed class RockBallSpawner : GameComponent
{
    const int Rocks = 600;

    [Designer] RockBallPool ballRockPool;
    [Designer] ScriptableEventNoParam recreateLevelEvent;
    [Designer] ScriptableEventNoParam replayLevelButtonClicked;

    public void ReturnPool() => ballRockPool.ReturnAll();

    protected override void OnCreated()
    {
        ballRockPool.SetParent(Transform);
        ballRockPool.Prewarm(Rocks);
        Listen(recreateLevelEvent, ReturnPool);
        Listen(replayLevelButtonClicked, ReturnPool);
    }

    protected override void OnDestroyed() => ballRockPool.CleanPool();
}
