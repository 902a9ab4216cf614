namespace Orvane.UI;

/// What opens over the victory.
enum WinOpening { Chest, Race, Mission, Tower }

/// Which feature shows itself after a won level: one at most. What belongs to its level comes first, and a chest waits for
/// the next win.
static class WinOpenings
{
    const int RaceLevel = 12, MissionLevel = 20, TowerIndex = 14, LevelIndexWithoutChest = 10;

    /// This many wins call to a race that the player has left alone since the game was started.
    const int WinsToRace = 3;

    /// `won` is the level's number, as the player sees it, `index` that of the next one.
    internal static WinOpening? Find(
        int won, int index, bool isGiftFull, bool isNormal, bool isRacing, bool isRaceWon, bool isTowerKnown)
    {
        if (isNormal)
        {
            if (isRaceWon) return WinOpening.Race;
            if (won == RaceLevel)
            {
                UserData.NumRaceLevelWinToCheck = WinsToRace + 1;
                return WinOpening.Race;
            }
            if (won == MissionLevel) return WinOpening.Mission;
            if (index == TowerIndex && !isTowerKnown) return WinOpening.Tower;
        }
        if (isGiftFull && index != LevelIndexWithoutChest) return WinOpening.Chest;
        return isNormal && won > RaceLevel && index != TowerIndex && !isRacing
            && ++UserData.NumRaceLevelWinToCheck == WinsToRace ? WinOpening.Race : null;
    }
}
