namespace Orvane.SceneFlow;

/// Counts what the player does, for the missions and the achievements: pins and enemies of a level once it is won, and
/// points that he gains for his kingdom. A lost level counts for nothing.
public class MissionTrackingTarget : GameComponent
{
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventInt pinCheckMoveEvent;
    [Designer] ScriptableEventNoParam enemyDieEvent;

    /// The win is announced: until then it can still be lost.
    [Designer] ScriptableEventNoParam showWinPopupEvent;
    [Designer] ScriptableEventNoParam updateResourcePointKingdomEvent;
    [Designer] ScriptableEventNoParam secondEvent;
    [Designer] MissionContainer missionContainer;
    [Designer] KingdomSeason kingdomSeason;
    [Designer] VillageAttackSystem systemAttack;
    [Designer] AchievementTaskSO achievementPullPin, achievementAttackEnemy, achievementWinLevel;

    /// By their order on the board; a pin that is moved again counts once.
    readonly HashSet<int> movedPins = [];
    int countEnemyDie;
    bool isUpdateMissionGamePlay;

    /// The highest that has been seen in this season and mission: what a raid takes and the player wins back doesn't count.
    int pointKingdom;
    DateTime season;

    protected override void OnStarted()
    {
        Listen(startLevelEvent, BeginLevel);
        Listen(pinCheckMoveEvent, pin => movedPins.Add(pin));
        Listen(enemyDieEvent, () => countEnemyDie++);
        Listen(showWinPopupEvent, CountLevel);
        Listen(updateResourcePointKingdomEvent, CountKingdomPoints);
        Listen(secondEvent, FollowRaids);
        SeeKingdomPoints();
        Data.OnRestoreEvent += SeeKingdomPoints;
        missionContainer.SetActionNewEvent(SeeKingdomPoints);
    }

    protected override void OnDestroyed()
    {
        Data.OnRestoreEvent -= SeeKingdomPoints;
        missionContainer.RemoveActionNewEvent(SeeKingdomPoints);
    }

    /// What a restored backup brings has been counted where it was earned, and a new mission owes nothing for the raids
    /// before it.
    void SeeKingdomPoints()
    {
        systemAttack.CheckBeingAttacked();
        (season, pointKingdom) = (kingdomSeason.Start, UserData.GetCurrentPointKingdom());
    }

    /// Who comes back to the open game owes as little for the raids meanwhile as who starts it.
    void FollowRaids()
    {
        if (Absence.IsLong) SeeKingdomPoints();
    }

    void BeginLevel()
    {
        movedPins.Clear();
        countEnemyDie = 0;
        isUpdateMissionGamePlay = false;
    }

    void CountLevel()
    {
        if (isUpdateMissionGamePlay) return;
        isUpdateMissionGamePlay = true;
        missionContainer.AddTarget(ETypeMission.PullPin, movedPins.Count);
        missionContainer.AddTarget(ETypeMission.DefeatEnemy, countEnemyDie);
        achievementPullPin.AddTarget(movedPins.Count);
        achievementAttackEnemy.AddTarget(countEnemyDie);
        achievementWinLevel.AddTarget(1);
    }

    void CountKingdomPoints()
    {
        var points = UserData.GetCurrentPointKingdom();
        if (season != kingdomSeason.Start) (season, pointKingdom) = (kingdomSeason.Start, 0);
        if (points <= pointKingdom) return;
        missionContainer.AddTarget(ETypeMission.PointKingdom, points - pointKingdom);
        pointKingdom = points;
    }
}
