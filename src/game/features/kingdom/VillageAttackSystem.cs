namespace Orvane.SceneFlow;

/// Others come by to throw bombs at the player's village: twice a day, at hours that are drawn for that day. A shield
/// stops them; otherwise they take points, never coins or buildings. Who comes back sees those of the last 24 hours: they come in
/// the night, too, and nobody pays for a holiday.
public class VillageAttackSystem : ScriptableVariableCustom, ICallsPlayer
{
    const int PointsWanted = 20, RaidsADay = 2, RaidsRemembered = 20;

    [Designer] KingdomContainer kingdomContainer;
    [Designer] KingdomSeason kingdomSeason;
    [Designer] NameList playerNames;
    [Designer] AvatarContainer avatarContainer;
    [Designer] AchievementTaskSO achievementDefendKingdom;

    /// The latest one first.
    public List<VillageRaid> Raids => Load<List<VillageRaid>>("raids") ?? [];

    /// The player has not read of the latest one yet.
    public bool HasNews { get => Load<bool>("hasNews"); private set => Save("hasNews", value); }

    /// What he has not read of by now, the latest one first.
    public List<VillageRaid> News
    {
        get
        {
            CheckBeingAttacked();
            return HasNews ? Raids.FindAll(raid => raid.Time > LoadTime("readUntil", "")) : [];
        }
    }

    public void NoteRead()
    {
        HasNews = false;
        Save("readUntil", Calendar.Now);
    }

    /// The player has ruined something of his. Whoever comes again afterwards owes him again.
    internal void NoteStruckBack(string name) =>
        Save("raids", Raids.ConvertAll(raid => raid.Name == name ? raid with { IsStruckBack = true } : raid));

    /// They come also while he looks elsewhere.
    bool ICallsPlayer.CallsPlayer
    {
        get
        {
            CheckBeingAttacked();
            return HasNews;
        }
    }

    /// Lets happen what is due by now. Nobody comes before something has been built.
    public void CheckBeingAttacked()
    {
        if (!kingdomContainer.IsBegun) return;
        var now = Calendar.Now;
        var day = Load<VillageRaidDay?>("day");
        if (day == null) day = Draw(now.Date, after: now);                          // nobody came before the first building
        else if (day.Date > now.Date) day = day with { Date = now.Date };           // the clock was set back: nobody is raided twice
        else if (day.Date < now.Date)
        {
            var yesterday = now.Date.AddDays(-1);
            if (day.Date < yesterday) day = Draw(yesterday, after: DateTime.MinValue);
            LetCome(day, now.AddDays(-1), now);
            day = Draw(now.Date, after: DateTime.MinValue);
        }
        LetCome(day, now.Date, now);
        Save("day", day);
    }

    static VillageRaidDay Draw(DateTime date, DateTime after)
    {
        var hours = new List<float>(RaidsADay);
        for (var i = 0; i < RaidsADay; i++) hours.Add(Dice.Range(0f, 24f));
        hours.Sort();
        hours.RemoveAll(hour => date.AddHours(hour) <= after);
        return new(date, hours);
    }

    /// Those of the day that have come by now; the others are still to come.
    void LetCome(VillageRaidDay day, DateTime from, DateTime now)
    {
        var due = day.Hours.FindAll(hour => day.Date.AddHours(hour) <= now);
        day.Hours.RemoveAll(due.Contains);
        foreach (var hour in due)
            if (day.Date.AddHours(hour) >= from) Raid(day.Date.AddHours(hour));
    }

    void Raid(DateTime time)
    {
        var isBlocked = UserData.GetCurrentShield() > 0;
        var taken = isBlocked ? 0 : Math.Min(PointsWanted, UserData.GetCurrentPointKingdom());
        if (isBlocked)
        {
            UserData.MinusShield(1);
            achievementDefendKingdom.AddTarget(1);
        }
        UserData.MinusPointKingdom(taken);
        var raids = Raids;
        var raider = kingdomSeason.FindRaider()
            ?? new(playerNames.Throw(), avatarContainer.AvatarUnitIndex(avatarContainer.AvatarRandomUnit()), 0);
        if (taken > 0) kingdomSeason.Move(raider.CalledBy, taken);
        raids.Insert(0, new(time, raider.CalledBy, raider.Avatar, isBlocked, taken, raider.IsAngry));
        Save("raids", raids.GetRange(0, Math.Min(raids.Count, RaidsRemembered)));
        HasNews = true;
    }
}

/// Who came by, and when. It is revenge when the player had hit him before. He may have struck back since.
public record VillageRaid(DateTime Time, string Name, int Avatar, bool IsBlocked, int PointsTaken, bool IsRevenge = false,
    bool IsStruckBack = false);

/// `Hours` are those of the raids that have not happened yet.
record VillageRaidDay(DateTime Date, List<float> Hours);
