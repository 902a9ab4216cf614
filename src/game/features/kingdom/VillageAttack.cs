namespace Orvane.SceneFlow;

/// The player throws bombs at the villages of his rivals, made up as good as his own. A bomb breaks a shield or, once
/// they are gone, ruins a building, which brings points.
public class VillageAttack : DataAsset
{
    internal const int Points = 30;
    const int MostShields = 2;

    [Designer] KingdomContainer kingdomContainer;
    [Designer] KingdomSeason kingdomSeason;
    [Designer] VillageAttackSystem systemAttack;
    [Designer] NameList playerNames;
    [Designer] AvatarContainer avatarContainer;
    [Designer] AchievementTaskSO achievementAttackKingdom;

    VillageNeighbour? neighbour;
    DateTime dayOfVisit;

    /// Stays until nothing stands there any more, also when the player goes away meanwhile. Another day leads elsewhere: nobody
    /// leaves his village in ruins that long.
    public VillageNeighbour Neighbour =>
        neighbour is { IsRuined: false } && dayOfVisit == Calendar.Now.Date ? neighbour : Visit(FindNeighbour());

    /// His village doesn't look like the one before.
    public VillageNeighbour FindNeighbour() => kingdomSeason.FindRival(one => HomeOf(one.CalledBy) != neighbour?.Village) is { } rival
        ? VillageOf(rival.CalledBy, avatarContainer.At(rival.Avatar))
        : VillageOf(playerNames.Throw(), avatarContainer.AvatarRandomUnit());

    /// The player strikes back at who has raided him.
    public void FindRaider(VillageRaid raid) => Visit(VillageOf(raid.Name, avatarContainer.At(raid.Avatar)));

    VillageNeighbour Visit(VillageNeighbour next)
    {
        dayOfVisit = Calendar.Now.Date;
        return neighbour = next;
    }

    /// Whoever has never hit anything finds no shields.
    VillageNeighbour VillageOf(string name, AvatarUnit avatar) => new(HomeOf(name), kingdomContainer.CurrentVillageData, name, avatar,
        achievementAttackKingdom.CurrentCount == 0 ? 0 : Dice.Range(0, MostShields + 1));

    /// Everybody stays where he lives.
    VillageData HomeOf(string name)
    {
        var number = 0;
        foreach (var letter in name) number += letter;
        return kingdomContainer.ListVillageData[number % kingdomContainer.ListVillageData.Length];
    }

    /// Pays the bomb and gives the points, in one step.
    public VillageThrow Throw(VillageNeighbour neighbour, int building)
    {
        if (UserData.GetCurrentBomb() <= 0 || neighbour.LevelOf(building) == 0) return VillageThrow.None;
        UserData.MinusBomb(1);
        var isHit = neighbour.Hit(building);
        if (isHit)
        {
            UserData.AddPointKingdom(Points);
            kingdomSeason.Move(neighbour.Name, -Points);
            systemAttack.NoteStruckBack(neighbour.Name);
            achievementAttackKingdom.AddTarget(1);
        }
        TrackingUtil.TrackSpendResource("item", "bomb", 1, "use", "village_attack");
        return isHit ? VillageThrow.Hit : VillageThrow.Blocked;
    }
}

/// `None`: there is no bomb, or nothing to hit.
public enum VillageThrow { None, Blocked, Hit }
