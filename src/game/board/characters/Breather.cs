namespace Lavafall;

/// The rest that somebody needs after a great blow. Who has only one in him never gets over it.
struct Breather
{
    float until;

    internal readonly bool IsOver => Time.Now >= until;

    internal void Begin(float seconds) => until = Time.Now + seconds;
    internal void Begin(bool isForLife, float seconds) => Begin(isForLife ? float.PositiveInfinity : seconds);
}
