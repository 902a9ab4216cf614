/*
 * Keeps a current time for an animation, moves it on with each Update while playing, and applies
 * it to the animation through SetTime.
 */
namespace Orvane.UI;

/// Leads an animation through its time, as a tape recorder does.
public sealed class AnimationPlayer
{
    public AnimationPlayer(IAnimation animation)
    {
        Animation = animation;
        SetTime(0);
    }

    public IAnimation Animation { get; }
    public bool IsPlaying { get; private set; }
    public float Time { get; private set; }
    public bool IsFinished => Time >= Animation.Duration;

    public void Play() => IsPlaying = true;
    public void Stop() => IsPlaying = false;
    public void Reset() => SetTime(0);

    public void Update(float deltaTime)
    {
        if (IsPlaying) SetTime(Time + deltaTime);
    }

    public void SetTime(float time)
    {
        // Overshoot is cut off: at 0.9 of a Duration of 1, an Update of 0.3 gives 1, which also
        // stops playing.
        Time = System.Math.Clamp(time, 0, Animation.Duration);
        Animation.SetTime(Time);
        if (IsFinished) IsPlaying = false;
    }
}
