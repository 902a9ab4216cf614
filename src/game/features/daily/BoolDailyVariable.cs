using System.Globalization;
using Calendar = Lavafall.Engine.Calendar;

namespace Orvane.SceneFlow;

/// A saved switch that falls back to its default value on each new day. It notes that the player has had what a day gives.
public class BoolDailyVariable : BoolVariable, IGivesAgain
{
    string TimeKey => Guid + "_time";

    public int HoursLeft
    {
        get
        {
            Load();
            return Value == DefaultValue ? 0 : 24 - Calendar.Now.Hour;
        }
    }

    public override void Load()
    {
        var (today, changed) = (Calendar.Now.Date, LastTimeUpdated);
        Value = changed < today ? DefaultValue : Data.Load(Guid, DefaultValue);
        PreviousValue = value;
        if (changed > today) Save();        // the clock was set back: nobody waits for the old date to come again
    }

    public override void Save()
    {
        Data.Save(TimeKey, Calendar.Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
        base.Save();
    }

    /// The day of the last change. Earlier versions wrote it as the device does.
    DateTime LastTimeUpdated
    {
        get
        {
            var saved = Data.Load(TimeKey, "");
            if (saved == "") return Calendar.Now.Date;
            return DateTime.TryParseExact(saved, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None,
                    out var day)
                || DateTime.TryParse(saved, CultureInfo.CurrentCulture, out day) ? day.Date : DateTime.MinValue;
        }
    }
}
