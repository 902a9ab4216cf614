namespace Orvane.SceneFlow;

/// A bot in the race, as it is saved.
public class RaceBotData
{
    public string BotName = "";
    public int AvatarOrder;

    /// Its track, from 1; the player has track 0.
    public int ShowOrder;
    public int ColorOrder;
    public RaceBotConfig DataConfig = new();

    /// Where it stood when the race was last shown.
    public int PreviousLevel;

    /// Where it was at the player's last win, and how many seconds after the start that was: it follows him from there.
    public float FollowsFrom, FollowsSince;

    /// In levels, with the part of the next one that is done. A bot that may not finish stops one level before the goal.
    public float PlaceAt(float seconds, int wins, int goal)
    {
        seconds = Math.Max(seconds, 1);
        var wanted = DataConfig.HeadStart + DataConfig.PerWin * wins + seconds / DataConfig.SecondPerLevel;
        var reached = FollowsFrom + (seconds - FollowsSince) / DataConfig.FastestLevel;
        return Math.Min(Math.Min(wanted, reached), DataConfig.IsReachMaxLevel ? goal : goal - 1);
    }
}

/// How fast a bot is, and whether it may finish. It keeps near the player, however fast he is: so it stays a race.
public class RaceBotConfig
{
    [Designer] public bool IsReachMaxLevel = true;
    [Designer] public int SecondPerLevel = 1;

    /// In levels: how far ahead of him it wants to be, and how far each of his wins draws it on.
    [Designer] public float HeadStart, PerWin;

    /// In seconds. It plays its levels, too, and never wins one faster.
    [Designer] public int FastestLevel = 1;
}
