using System.Globalization;
using Calendar = Lavafall.Engine.Calendar;

namespace Orvane.SceneFlow;

/// The wait for something that is free again and again. It begins anew whenever the player takes it.
public class FreeClock : DataAsset, ICallsPlayer
{
    [Designer] float hours;

    /// The key of the save file under which it stands when he has taken it.
    [Designer] string savedAs;

    TimeSpan Wait => TimeSpan.FromHours(hours);

    public TimeSpan Left
    {
        get
        {
            var passed = Calendar.Now - Taken;
            if (passed >= TimeSpan.Zero) return passed < Wait ? Wait - passed : TimeSpan.Zero;
            Restart();          // the clock was set back: an ordinary wait, not one until then
            return Wait;
        }
    }

    public bool IsFree => Left == TimeSpan.Zero;
    bool ICallsPlayer.CallsPlayer => IsFree;

    public void Restart() => Data.Save(savedAs, Calendar.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture));

    /// Earlier versions wrote it as the device does. What can't be read is long past.
    DateTime Taken => Data.Load(savedAs, "") is var saved
        && (DateTime.TryParse(saved, CultureInfo.InvariantCulture, out var time)
            || DateTime.TryParse(saved, CultureInfo.CurrentCulture, out time)) ? time : DateTime.MinValue;
}
