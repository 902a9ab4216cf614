using System.Globalization;
using Calendar = Lavafall.Engine.Calendar;

namespace Orvane.SceneFlow;

/// Once on each calendar day the player's lives are refilled for nothing.
public static class DailyLives
{
    const string DayKey = "first_session_time_in_day", TakenKey = "free_lives_number_in_day";

    public static bool IsFree => IsNewDay() || Data.Load(TakenKey, 0) == 0;

    public static void Take() => Data.Save(TakenKey, Data.Load(TakenKey, 0) + 1);

    /// Asking begins the day.
    static bool IsNewDay()
    {
        if (long.TryParse(Data.Load(DayKey, ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var seen)
            && CommonUtil.GetDateTime(seen).Date == Calendar.Now.Date) return false;
        Data.Save(DayKey, $"{CommonUtil.GetCurrentTimestamp()}");
        Data.Save(TakenKey, 0);
        return true;
    }
}
