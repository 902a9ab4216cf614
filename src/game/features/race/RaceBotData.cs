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
}

/// How fast a bot is, and whether it may finish. It keeps near the player, however fast he is: so it stays a race.
public class RaceBotConfig
{
    [Designer] public bool IsReachMaxLevel = true;
    [Designer] public int SecondPerLevel = 1;

    /// In levels: it has taken off before him, and gets on with each of his wins.
    [Designer] public float HeadStart, PerWin;
}
