namespace Orvane.SceneFlow;

/// Brings the player to the coins of a race that he has won on the boards.
public class RaceWonNews : News
{
    [Designer] RaceContainer raceContainer;

    protected override bool IsReady => raceContainer.IsWon;
}

/// Shows the race to who has reached its level, unless he flies already.
public class RaceOpensNews : News
{
    [Designer] protected readonly RaceContainer raceContainer;

    protected override bool IsReady => !raceContainer.IsInEventTime();

    public override void NoteTold()
    {
        UserData.NumRaceLevelWinToCheck = RaceContainer.WinsUntilOffer + 1;
        raceContainer.TimeOffered = Calendar.Now;
    }
}

/// Once in a game, calls who wins level after level and flies no race; not on a day when it has called him or he has flown one,
/// and nobody who climbs the tower.
public class RaceOfferNews : RaceOpensNews
{
    protected override bool IsReady => base.IsReady && UserData.NumRaceLevelWinToCheck == RaceContainer.WinsUntilOffer
        && !raceContainer.IsKnownToday && !UserData.IsChessModeOpen;
}
