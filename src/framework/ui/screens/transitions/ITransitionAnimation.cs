using System.Collections;

namespace Orvane.UI;

/// Something that can be shown at any moment of its course.
public interface IAnimation
{
    float Duration { get; }
    void SetTime(float time);
}

/// How a screen comes or goes. It is bound to the screen's rectangle and then played from 0 to its duration.
public interface ITransitionAnimation : IAnimation
{
    /// The screen that leaves while this one enters, or the other way round.
    void SetPartner(UIRect? partner);
    void Setup(UIRect rect);
}

public static class TransitionExtension
{
    /// Plays once, in real time: screens come and go while the game's time stands still.
    public static IEnumerator CreateRoutine(this ITransitionAnimation transition, IProgress<float>? progress = null)
    {
        var player = new AnimationPlayer(transition);
        progress?.Report(0);
        player.Play();
        while (!player.IsFinished)
        {
            yield return null;
            player.Update(Time.UnscaledDelta);
            progress?.Report(player.Time / transition.Duration);
        }
    }

    /// Binds the transition and plays it. One without a duration changes nothing.
    internal static IEnumerator Play(this ITransitionAnimation transition, UIRect rect, UIRect? partner = null,
        IProgress<float>? progress = null)
    {
        if (transition.Duration <= 0) yield break;
        transition.SetPartner(partner);
        transition.Setup(rect);
        yield return transition.CreateRoutine(progress);
    }
}
