/*
 * Listens to the four signals of one button and writes the latest into a single text; each kind of
 * click has its own counter.
 */
namespace Lavafall.SampleScenes;

/// Tells what a button has understood.
public class ClickSample : GameComponent
{
    [Designer] UIButton button;
    [Designer] Text told;

    int clicks, doubleClicks, longClicks;

    protected override void OnStarted()
    {
        button.OnClick.Add(() => Tell($"Click {++clicks}"));
        button.OnDoubleClick.Add(() => Tell($"Double click {++doubleClicks}"));
        button.OnLongClick.Add(() => Tell($"Long click {++longClicks}"));
        // Sets the text directly, so reports of holding start no punch.
        button.OnHold.Add(seconds => told.Value = $"Held for {seconds:0.0} s");
    }

    void Tell(string what)
    {
        told.Value = what;
        Tween.PunchScale(told.Transform, new(0.2f, 0.2f, 0));
    }
}
