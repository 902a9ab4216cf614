namespace Lavafall;

/// A rain of rocks: waves of them, at a fixed rhythm, until the level ends or enough have fallen. It waits for the end
/// of an advertisement, and for the player's first move.
public sealed class SpawnBallRealTime : GameComponent
{
    const float RockScale = 0.6f;

    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] RockBallPool ballRockPool;
    [Designer] int numSpawn = 10;
    [Designer] float spawnInterval = 1;
    [Designer] int maxTimeBallSpawn = 20;
    [Designer] Vector2 randomOffsetRange = new(0.5f, 0.5f);

    float timer;
    int waves;
    bool isSpawning;

    public void StartSpawn() => isSpawning = true;
    public void StopSpawn() => isSpawning = false;

    protected override void OnCreated()
    {
        if (!AdStatic.IsCheckFullScreenAfterInter) StartSpawn();
        else StartRoutine(StartAfterAdvertisement());
        Listen(winLevelEvent, loseLevelEvent, StopSpawn);
    }

    protected override void Tick()
    {
        if (!isSpawning || (timer += DangerTime.Delta) < spawnInterval) return;
        timer = 0;
        if (waves >= maxTimeBallSpawn) return;
        waves++;
        for (var i = 0; i < numSpawn; i++)
            ballRockPool.Hand(Transform, RockScale, Transform.Position2D
                + new Vector2(Dice.Range(-randomOffsetRange.X, randomOffsetRange.X), 0));
    }

    System.Collections.IEnumerator StartAfterAdvertisement()
    {
        yield return Wait.Until(static () => !AdStatic.IsCheckFullScreenAfterInter);
        StartSpawn();
    }
}
