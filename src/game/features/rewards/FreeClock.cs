using System.Globalization;
using Calendar = Lavafall.Engine.Calendar;

namespace Orvane.SceneFlow;

/// The wait for something that is free again and again. It begins anew whenever the player takes it.
public readonly record struct FreeClock(string Key, TimeSpan Wait)
{
    public TimeSpan Left
    {
        get
        {
            var (now, taken) = (Calendar.Now, Taken);
            if (taken > now) Restart();         // the clock was set back: an ordinary wait, not one until then
            var left = Wait - (taken > now ? TimeSpan.Zero : now - taken);
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        }
    }

    public bool IsFree => Left == TimeSpan.Zero;

    public void Restart() => Data.Save(Key, Calendar.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture));

    /// Earlier versions wrote it as the device does. What can't be read is long past.
    DateTime Taken => Data.Load(Key, "") is var saved
        && (DateTime.TryParse(saved, CultureInfo.InvariantCulture, out var time)
            || DateTime.TryParse(saved, CultureInfo.CurrentCulture, out time)) ? time : DateTime.MinValue;
}
