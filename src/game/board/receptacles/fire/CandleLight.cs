/*
 * Shines at a narrow starting angle from the outset; lighting it shows the flame and widens the
 * angle frame by frame. At full width the flicker begins and the caller's callback runs, once for
 * that lighting.
 */
namespace Lavafall;

/// A candle. Lit, its light grows over the board, and then flickers for as long as it is there.
public sealed class CandleLight : GameComponent
{
    const float Flicker = 0.3f, FlickerTime = 1.3f;

    [Designer] SceneObject? candleLightFx;
    [Designer] PointLight light;
    [Designer] float lightRange = 3;
    [Designer] float lightAngle = 30;
    [Designer] float lightIntensity = 1;
    [Designer] Color lightColor = Color.White;
    [Designer] float endLightAngle = 90;
    [Designer] float lightUpDuration = 1;

    public void LightUp(Action? onContainerComplete)
    {
        candleLightFx.Alive()?.SetActive(true);
        StartRoutine(Widen(onContainerComplete));
    }

    protected override void OnStarted()
    {
        light.ShineFromTheFront(lightRange, lightAngle);
        light.Intensity = lightIntensity;
        light.Color = lightColor;
    }

    IEnumerator Widen(Action? then)
    {
        for (var angle = lightAngle; angle < endLightAngle;)
        {
            yield return null;
            // Grows by the frame's share of the whole: from 30 to 90 degrees in one second, a
            // frame of 0.02 s adds 1.2. The cap keeps a long frame from overshooting.
            angle = Math.Min(angle + (endLightAngle - lightAngle) * Time.Delta / lightUpDuration, endLightAngle);
            light.ShineFromTheFront(lightRange, angle);
        }
        ShakeCandle(isBrighter: false);
        then?.Invoke();
    }

    /// <summary>
    /// Each leg starts the opposite one when it ends, so an intensity of 1 sinks to 0.7 and then
    /// swings between 0.7 and 1.3.
    /// </summary>
    void ShakeCandle(bool isBrighter) =>
        Tween.Custom(light.Intensity, lightIntensity + (isBrighter ? Flicker : -Flicker), FlickerTime,
                value => light.Intensity = value, light)
            .OnComplete(() => ShakeCandle(!isBrighter));
}
