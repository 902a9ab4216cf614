/*
 * Makes a message from a template, fades it in, holds it and fades it out in unscaled time, then
 * destroys it; a static reference lets the next call remove one that still shows.
 */
namespace Orvane;

/// A short message that goes by itself. A new one takes the place of the one before.
public class Toast : GameComponent
{
    const string Template = "toast";
    const float ShortTime = 2, LongTime = 3.5f, FadeTime = 0.3f;
    [PerGame] static Toast? shown;

    [Designer] Text text;
    [Designer] CanvasGroup group;

    internal static void Show(string message, NativePopup.ToastStyle style)
    {
        // The reference isn't cleared when a toast ends by itself, hence the check.
        shown.Alive()?.SceneObject.DestroyNow();
        var holder = Content.Make(Template);
        Runtime.Current.Scenes.KeepForever(holder);
        shown = holder.GetComponent<Toast>()!;
        shown.text.Value = message;
        // The time excludes both fades: a short toast lasts 0.3 + 2 + 0.3 = 2.6 seconds.
        shown.Fade(style == NativePopup.ToastStyle.Long ? LongTime : ShortTime);
    }

    void Fade(float time)
    {
        group.Alpha = 0;
        Sequence.Create(unscaled: true)
            .Chain(Tween.Custom(0, 1, new(FadeTime) { Unscaled = true }, alpha => group.Alpha = alpha, this))
            .ChainDelay(time)
            .Chain(Tween.Custom(1, 0, new(FadeTime) { Unscaled = true }, alpha => group.Alpha = alpha, this))
            .ChainCallback(SceneObject.DestroyNow);
    }
}
