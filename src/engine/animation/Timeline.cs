namespace Lavafall.Engine.Animation;

/// What happens at a moment of a clip: for skeletons a name, for key-frame clips a call.
public readonly record struct Cue(float Time, string Name);

/// Walks through a clip and tells which of its cues are passed. All clips of the game keep time by this one rule:
/// a cue comes once in each round, and the end of a round after its cues.
struct Timeline
{
    int nextCue;

    /// Seconds since the start of this round.
    public float Time { get; private set; }
    public bool IsOver { get; private set; }

    public Timeline(float time) => Time = time;

    /// Moves to the next cue or round end that lies within the remaining time, and takes its share of that time.
    public Passed Next(float length, bool loop, ReadOnlySpan<Cue> cues, ref float remaining)
    {
        if (IsOver) return Passed.Nothing;
        var goal = Time + remaining;
        // Frames add up to a hair less than the length. The round is over then, with the cues at its very end.
        if (goal > length - Clock.Tolerance) goal = Math.Max(goal, length);
        if (nextCue < cues.Length && cues[nextCue].Time <= goal)
        {
            MoveTo(Math.Max(Time, cues[nextCue++].Time), ref remaining);
            return Passed.Cue;
        }
        if (goal < length)
        {
            Time = goal;
            remaining = 0;
            return Passed.Nothing;
        }
        MoveTo(length, ref remaining);
        if (loop) (Time, nextCue) = (0, 0);
        else IsOver = true;
        return Passed.End;
    }

    /// The index of the cue that `Next` has just told about.
    public readonly int LastCue => nextCue - 1;

    /// Jumps without telling about the cues on the way.
    public void Seek(float time, ReadOnlySpan<Cue> cues)
    {
        (Time, IsOver, nextCue) = (time, false, 0);
        while (nextCue < cues.Length && cues[nextCue].Time < time) nextCue++;
    }

    void MoveTo(float time, ref float remaining)
    {
        remaining = Math.Max(0, remaining - (time - Time));
        Time = time;
    }
}

enum Passed { Nothing, Cue, End }
