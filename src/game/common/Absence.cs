namespace Orvane.SceneFlow;

/// Players leave the game open and come back the next day, or close it and come back after a week.
static class Absence
{
    const string DayKey = "day_at_home";

    static readonly TimeSpan length = TimeSpan.FromMinutes(30);

    internal static bool IsLong => Pointer.Rest > length;

    internal static bool HasTouchedSince(DateTime time) => Pointer.Rest < Calendar.Now - time;

    static DateTime LastDay => Data.Load(DayKey, DateTime.MinValue).Date;

    /// Since the player was here; 0 for a new one.
    internal static int Days => LastDay is { Ticks: > 0 } day ? (Calendar.Now.Date - day).Days : 0;

    internal static void NoteDay()
    {
        if (LastDay != Calendar.Now.Date) Data.Save(DayKey, Calendar.Now.Date);
    }
}
