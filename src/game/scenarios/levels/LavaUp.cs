/*
 * Moves its object up in each tick while `isMovingLavaUp` is set, which `startLevel` does and a
 * win or a loss undoes one second later.
 */
namespace Lavafall;

/// Lava that rises from the start of the level until a moment after it is decided.
public sealed class LavaUp : GameComponent, IHurries
{
    const float SecondsToStop = 1;

    [Designer] ScriptableEventNoParam startLevel;
    [Designer] ScriptableEventNoParam winLevel;
    [Designer] ScriptableEventNoParam loseLevel;
    [Designer] float speedLavaUp = 0.1f;
    [Designer] float maxDistanceUp = 5;

    float startLavaY;
    bool isMovingLavaUp;
    Tween stopping;

    public void CallLavaUp() => isMovingLavaUp = true;

    /// <summary>
    /// A further call starts the second over.
    /// </summary>
    public void CallStopLavaUp()
    {
        stopping.Stop();
        stopping = Tween.Delay(SecondsToStop, () => isMovingLavaUp = false, this);
    }

    protected override void OnCreated()
    {
        Listen(startLevel, CallLavaUp);
        Listen(winLevel, loseLevel, CallStopLavaUp);
    }

    protected override void OnStarted() => startLavaY = Transform.Position.Y;
    protected override void OnDestroyed() => stopping.Stop();

    protected override void Tick()
    {
        // The height is checked before the step, so the last step may end slightly above the
        // limit. With the defaults, 5 units at 0.1 take about 50 seconds of DangerTime.
        if (isMovingLavaUp && Transform.Position.Y <= startLavaY + maxDistanceUp)
            Transform.Position += new Vector3(0, speedLavaUp * DangerTime.Delta, 0);
    }
}
