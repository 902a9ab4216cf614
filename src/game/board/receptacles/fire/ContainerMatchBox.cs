namespace Lavafall;

/// The match box that falls here burns, and lights a candle.
public sealed class ContainerMatchBox : Container
{
    [Designer] CandleLight candleLight;
    [Designer] Audio? sound;
    [Designer] float timeMatchBoxDisappear = 0.4f;

    protected override void OnCompleteMoveBall(Ball ball)
    {
        sfxPlayEvent.Play(sound);
        ball.BurnAway(timeMatchBoxDisappear, () => candleLight.LightUp(Complete));
    }
}
