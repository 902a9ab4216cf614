namespace Lavafall.Engine.Animation;

/// Plays the scripted scenes of its object: cut-scenes, the intro, a door that calls the king when it is open. It moves
/// with the frame. When a clip is over, everything stays as it is and the animator no longer touches it.
public sealed class KeyframeAnimator : Component
{
    [Designer] KeyframeClip[] clips = [];

    /// Begins whenever the object is switched on.
    [Designer] string playWhenEnabled = "";

    KeyframeClip? current;
    Timeline timeline;
    int plays;

    /// At the end of a clip, and of each round of a loop.
    public event Action<KeyframeClip>? Completed;

    public IReadOnlyList<KeyframeClip> Clips => clips;
    public float Speed { get; set; } = 1;
    public KeyframeClip? Current => current;
    public bool IsPlaying => current != null && !timeline.IsOver;

    /// Seconds since the start of the clip. Setting it shows that moment and calls nothing on the way.
    public float Time
    {
        get => timeline.Time;
        set
        {
            if (current == null) return;
            timeline.Seek(Math.Clamp(value, 0, current.Length), current.Cues);
            Show();
        }
    }

    public KeyframeClip? Find(string name) => Array.Find(clips, clip => clip.Name == name);

    /// Starts the clip and shows its first moment at once. An unknown name is told in the log and changes nothing.
    public void Play(string name)
    {
        if (Find(name) is not { } clip)
        {
            var hint = NearestName.Hint(name, Array.ConvertAll(clips, clip => clip.Name));
            Log.Warning($"{Name} has no clip \"{name}\"{hint}.", this);
            return;
        }
        (current, timeline) = (clip, new(0));
        plays++;
        Show();
    }

    /// Leaves everything where it is.
    public void Stop() => current = null;

    protected internal override void OnEnabled()
    {
        if (playWhenEnabled != "") Play(playWhenEnabled);
    }

    protected internal override void Tick()
    {
        if (!IsPlaying) return;
        var clip = current!;
        var remaining = Engine.Time.Delta * Speed;
        var play = plays;
        while (timeline.Next(clip.Length, clip.Loop, clip.Cues, ref remaining) is var passed and not Passed.Nothing)
        {
            // What is called finds everything where it is at that moment.
            if (passed == Passed.Cue || timeline.IsOver) Show();
            if (passed == Passed.Cue) clip.Call(timeline.LastCue);
            else Completed?.Invoke(clip);
            // It may have played another clip, stopped this one, or switched the object off.
            if (play != plays || !ReferenceEquals(current, clip) || !IsActiveAndEnabled) return;
        }
        if (!timeline.IsOver) Show();
    }

    void Show()
    {
        foreach (var move in current!.Moves) move.Show(timeline.Time, Transform);
    }
}
