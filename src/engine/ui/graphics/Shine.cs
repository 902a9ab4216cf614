namespace Lavafall.Engine;

/// Lets a streak of light run over the image of its object, again and again.
public sealed class Shine : Component
{
    [Designer] float firstDelay, every = 3, duration = 0.7f;
    double next;

    public float FirstDelay { get => firstDelay; set => firstDelay = value; }

    protected internal override void OnEnabled() => next = Time.PreciseNow + firstDelay;

    protected internal override void Tick()
    {
        if (GetComponent<Image>() is not { } image) return;
        var at = (float)(Time.PreciseNow - next) / duration;
        if (at >= 1) next += every;
        if (at >= 0) image.Material["_Shine"] = at < 1 ? at : 0;
    }

    protected internal override void OnDisabled()
    {
        if (GetComponent<Image>() is { } image) image.Material["_Shine"] = 0;
    }
}
