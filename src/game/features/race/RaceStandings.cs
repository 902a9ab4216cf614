namespace Orvane.SceneFlow;

/// Who is where in the race at one moment. Ranks begin with 0, for the first.
public class RaceStandings
{
    /// `paidRank` is that of the player when he got his coins: from then on he keeps it.
    public RaceStandings(List<RaceBotData> bots, float seconds, int goal, int points, int? paidRank)
    {
        PlayerLevel = Math.Min(points, goal);
        foreach (var bot in bots) Bots.Add(new(bot, bot.PlaceAt(seconds, PlayerLevel, goal)));
        PlayerRank = paidRank ?? Bots.FindAll(bot => bot.Level >= PlayerLevel).Count;

        var slots = Bots.ToArray();
        Bots.Sort((a, b) => (-a.Level, a.Data.DataConfig.SecondPerLevel, Array.IndexOf(slots, a))
            .CompareTo((-b.Level, b.Data.DataConfig.SecondPerLevel, Array.IndexOf(slots, b))));
        for (var place = 0; place < Bots.Count; place++)
        {
            var bot = Bots[place];
            bot.Rank = bot.Level < PlayerLevel ? place + 1 : place;
            if (bot.Rank >= paidRank) bot.Rank++;
        }
    }

    public int PlayerLevel { get; }
    public int PlayerRank { get; }

    /// The first one first.
    public List<RacingBot> Bots { get; } = [];
}

/// `place` counts in levels, too, with the part of the next one that is done.
public class RacingBot(RaceBotData data, float place)
{
    public RaceBotData Data => data;
    public int Level => (int)place;
    public float Place => place;

    /// Since the race was last shown.
    public bool HasGotOn => Level != data.PreviousLevel;

    /// Only settled once the bot has finished.
    public int Rank { get; internal set; }
}
