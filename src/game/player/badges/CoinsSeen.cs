namespace Orvane.SceneFlow;

/// What the player could spend when he last looked at the prices of a place. It counts for that day: on the next one,
/// whatever he can buy there calls him again.
public static class CoinsSeen
{
    public static int Today(string place) =>
        Data.Load(place + "_coins_day", default(DateTime)) == Calendar.Now.Date ? Data.Load(place + "_coins_seen", 0) : 0;

    public static void Save(string place, int coins)
    {
        Data.Save(place + "_coins_day", Calendar.Now.Date);
        Data.Save(place + "_coins_seen", coins);
    }
}
