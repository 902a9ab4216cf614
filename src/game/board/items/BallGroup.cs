namespace Lavafall;

/// Stands above a group of balls. The level is lost when too many of its coins are; BurntCoins has
/// another rule for those that burn. It also plays the sound of its rocks landing on pins.
public sealed class SpawnManager : GameComponent, IPinMap
{
    [Designer] List<Ball> balls = [];
    [Designer] EBallType type;
    [Designer] int count;
    [Designer] bool isDisableBall;
    /// In percent of its coins.
    [Designer] float percentToLose = 50;
    [Designer] LossChannel loseLevelEvent;
    [Designer] bool isRaiseSoundRock;
    [Designer] Audio? soundRockCollision;
    [Designer] ScriptableEventAudio sfxPlay;

    int ballCount, ballLose;
    RocksOnPins rocks;

    public EBallType BallType => type;
    public int Count => count;

    /// Fills the place with balls of its kind, for building levels.
    public void Init()
    {
        if (GetBallSpawn() is not { } template) return;
        for (var i = 0; i < count; i++)
            template.SceneObject.Copy().Transform.Position = Transform.Position + BoardChance.InsideSphere();
    }

    Ball? GetBallSpawn()
    {
        foreach (var ball in balls)
            if (ball.Type == type && ball is DisableBall == isDisableBall) return ball;
        if (balls.Count == 0) Log.Warning($"{Name} has no ball to copy; name some in \"balls\".", this);
        return balls.Count > 1 ? balls[1] : balls.Count > 0 ? balls[0] : null;
    }

    protected override void OnStarted()
    {
        rocks = new(sfxPlay, soundRockCollision);
        foreach (var ball in SceneObject.GetComponentsInChildren<Ball>())
            if (ball.Type == EBallType.Coin)
            {
                ball.ActionBallOut += CheckBallOut;
                ballCount++;
            }
            else if (ball.Type == EBallType.Rock && isRaiseSoundRock) ball.ActionCollision2D += rocks.Hear;
    }

    void CheckBallOut(Ball coin)
    {
        ballLose++;
        if (percentToLose / 100 * ballCount <= ballLose) BoxCheckWin.LoseAfterCount(loseLevelEvent, new(coin.LostBy, coin.SceneObject));
    }
}
