namespace Orvane.UI;

/// What opens over the victory, in this order.
enum WinOpening { Chest, Race, Mission, Tower }

/// Which features show themselves after a won level.
static class WinOpenings
{
    const int RaceLevel = 12, MissionLevel = 20, TowerIndex = 14, LevelIndexWithoutChest = 10;

    /// This many wins call to a race that the player has left alone since the game was started.
    const int WinsToRace = 3;

    /// `won` is the level's number, as the player sees it, `index` that of the next one.
    internal static List<WinOpening> Find(
        int won, int index, bool isGiftFull, bool isNormal, bool isRacing, bool isRaceWon, bool isTowerKnown)
    {
        var due = new List<WinOpening>();
        if (isGiftFull && index != LevelIndexWithoutChest) due.Add(WinOpening.Chest);
        if (!isNormal) return due;
        if (isRaceWon) due.Add(WinOpening.Race);
        else if (won == RaceLevel)
        {
            UserData.NumRaceLevelWinToCheck = WinsToRace + 1;
            due.Add(WinOpening.Race);
        }
        else if (won > RaceLevel && index != TowerIndex && !isRacing && ++UserData.NumRaceLevelWinToCheck == WinsToRace)
            due.Add(WinOpening.Race);
        if (won == MissionLevel) due.Add(WinOpening.Mission);
        if (index == TowerIndex && !isTowerKnown) due.Add(WinOpening.Tower);
        return due;
    }
}
