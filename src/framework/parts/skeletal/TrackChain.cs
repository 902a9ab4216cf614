using System.Collections;
using Lavafall.Engine.Animation;

namespace Orvane.Skeletal;

/// One step of a chain: an animation, started so many times before the next step.
public class TrackData
{
    [Designer] public string trackName;

    /// Waits for `duration` instead of the animation's own length.
    [Designer] public bool overrideDuration;
    [Designer] public float duration;
    [Designer] public int loopCount;
}

/// Plays animations of a figure one after the other; the last one stays. Disabling it breaks the chain off.
public abstract class TrackChain : GameComponent
{
    [Designer] bool loopLastestTrack;
    [Designer] StartupMode startupMode = StartupMode.OnEnabled;

    /// Starts the chain in the mode Manual.
    [Designer] ScriptableEventNoParam? playAnimationEvent;
    [Designer] TrackData[] datas = [];

    AsyncProcessHandle? _handle;

    private protected abstract void Start(string track, bool loop);
    private protected abstract float Length(string track);

    /// A chain that runs already goes on beside the new one.
    public void Play() => _handle = App.StartCoroutine(Run());

    protected override void OnCreated()
    {
        if (startupMode == StartupMode.OnCreated) Play();
    }

    protected override void OnStarted()
    {
        if (startupMode == StartupMode.OnFirstFrame) Play();
    }

    protected override void OnEnabled()
    {
        if (startupMode == StartupMode.OnEnabled) Play();
        if (startupMode == StartupMode.Manual && playAnimationEvent != null) playAnimationEvent.OnRaised += Play;
    }

    protected override void OnDisabled()
    {
        if (_handle != null) App.StopCoroutine(_handle);
        if (startupMode == StartupMode.Manual && playAnimationEvent != null) playAnimationEvent.OnRaised -= Play;
    }

    IEnumerator Run()
    {
        for (var i = 0; i < datas.Length; i++)
        {
            var step = datas[i];
            if (i == datas.Length - 1)
            {
                Start(step.trackName, loopLastestTrack);
                yield break;
            }
            for (var left = step.loopCount; left > 0; left--)
            {
                Start(step.trackName, loop: left > 1);
                yield return Wait.Seconds(step.overrideDuration ? step.duration : Length(step.trackName));
            }
        }
    }
}

public class TrackChainSkeletalAnimation : TrackChain
{
    [Designer] SkeletalAnimation skeleton;

    private protected override void Start(string track, bool loop) => skeleton.Play(track, loop);
    private protected override float Length(string track) => skeleton.Duration(track);
}

public class TrackChainSkeletalGraphic : TrackChain
{
    [Designer] SkeletalGraphic skeleton;

    private protected override void Start(string track, bool loop) => skeleton.PlayOnly(track, loop);
    private protected override float Length(string track) => skeleton.Duration(track);
}
