namespace Orvane.SceneFlow;

/// Players leave the game open and come back the next day.
static class Absence
{
    static readonly TimeSpan length = TimeSpan.FromMinutes(30);

    internal static bool IsLong => Pointer.Rest > length;
}
