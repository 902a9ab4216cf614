namespace Lavafall;

/// When a board begins, all that lies on it drops by a hair and comes to rest, still in the dark. Nobody is to hear that.
struct Settling
{
    const float Seconds = 1;

    float end;

    internal void Begin() => end = Time.Now + Seconds;
    internal readonly bool IsOver => Time.Now >= end;
}
