namespace Lavafall.Engine.Animation;

/// Shows a film at its object. The film moves with the frames like everything else; when it is over, its last picture
/// stays until it is stopped.
public sealed class VideoPlayer : Component
{
    const int FramesPerSecond = 60;

    [Designer] VideoClip? video;
    [Designer] bool playWhenEnabled;

    KeyframeAnimator? film;
    List<ISoundtrack> sounds = [];
    bool muted, seeking;

    /// The film has reached its end.
    public event Action? Completed;

    /// In the frame after a change of `Time`, when the new picture can be seen.
    public event Action? SeekCompleted;

    public VideoClip? Clip
    {
        get => video;
        set
        {
            if (video == value) return;
            Stop();
            video = value;
        }
    }

    public bool IsPlaying { get; private set; }

    /// Seconds.
    public float Length => video?.Length ?? 0;
    public long FrameCount => (long)MathF.Round(Length * FramesPerSecond);

    public float Time
    {
        get => film?.Time ?? 0;
        set
        {
            Prepare();
            film!.Time = value;
            seeking = true;
            if (IsPlaying) PlaySounds();
        }
    }

    public bool Muted
    {
        get => muted;
        set
        {
            muted = value;
            foreach (var sound in sounds) sound.Muted = value;
        }
    }

    /// Sets up the stage with the first picture, without playing.
    public void Prepare()
    {
        if (film != null) return;
        if (video == null) throw new InvalidOperationException($"{Name} has no video to play.");
        var stage = video.Stage.Copy(Transform);
        film = stage.GetComponent<KeyframeAnimator>()!;
        film.Play(video.Film(stage).Name);
        film.Speed = 0;
        film.Completed += WhenOver;
        sounds = stage.GetComponentsInChildren<ISoundtrack>(includeInactive: true);
        Muted = muted;
    }

    /// Goes on after a pause; begins anew when the film is over.
    public void Play()
    {
        Prepare();
        if (!film!.IsPlaying) film.Time = 0;
        film.Speed = 1;
        IsPlaying = true;
        PlaySounds();
    }

    public void Pause()
    {
        if (film != null) film.Speed = 0;
        IsPlaying = false;
        foreach (var sound in sounds) sound.Pause();
    }

    /// Takes the film away.
    public void Stop()
    {
        IsPlaying = seeking = false;
        sounds = [];
        if (film != null) film.SceneObject.DestroyNow();
        film = null;
    }

    protected internal override void OnEnabled()
    {
        if (playWhenEnabled) Play();
    }

    protected internal override void Tick()
    {
        if (!seeking) return;
        seeking = false;
        SeekCompleted?.Invoke();
    }

    void PlaySounds()
    {
        foreach (var sound in sounds) sound.PlayFrom(Time);
    }

    void WhenOver(KeyframeClip clip)
    {
        IsPlaying = false;
        Completed?.Invoke();
    }
}
