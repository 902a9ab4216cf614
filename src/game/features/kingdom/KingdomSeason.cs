using System.Globalization;
using Calendar = Lavafall.Engine.Calendar;

namespace Orvane.SceneFlow;

/// A season of the kingdom: the player's points begin at 0. Made-up rivals are drawn once, have a little already, and grow until
/// its end. The remote service tells when that is; without an answer it is the end of a month.
public class KingdomSeason : Contest
{
    /// With the player, they are as many as the ranking shows.
    const int Rivals = 19;

    /// For the first ones.
    const int Medals = 3;

    /// Who lacked no more points than that hears of it.
    const int NearMedal = 300;

    /// In days. What would begin right before the end of a month lasts until that of the next.
    const int Shortest = 7;

    const int FewestPoints = 60, MostPoints = 3000, Step = 10;
    /// The part of their points that rivals have on the first day: somebody is always there to overtake.
    const float HeadStart = 0.2f;

    /// So many around the player meet him in his village and in theirs.
    const int Near = 6;

    const string KnownKey = "IS_START_VILLAGE_REWARD";

    [Designer] StringVariable remoteConfigKingdomEndTime;
    [Designer] BoolVariable remoteConfigIsSettled;
    [Designer] NameList playerNames;
    [Designer] AvatarContainer avatarContainer;
    [Designer] CountryCollection countryCollection;

    public DateTime End => EndOf(Load("end", "")) ?? DateTime.MinValue;
    public DateTime Start { get => TimeStartDay; private set => TimeStartDay = value; }

    protected override EndedKind Kind => EndedKind.Season;
    protected override TimeSpan Length => End.ToUniversalTime() - Start.ToUniversalTime();
    protected override string StartKey => Guid + "start";

    /// Also when the service has set another end, but not before it has answered or failed to.
    protected override bool IsOver => remoteConfigIsSettled.Value && NextEnd != Load("end", "");

    /// The end of the season that is due now.
    string NextEnd
    {
        get
        {
            var (now, told) = (Calendar.Now, remoteConfigKingdomEndTime.Value);
            var month = now.AddDays(Shortest);
            return EndOf(told) > now ? told
                : Start <= now && End > now ? Load("end", "")
                : new DateTime(month.Year, month.Month, 1).AddMonths(1).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        }
    }

    /// The player is in his kingdom, and the service has answered or failed to: now his first season begins.
    public void Continue()
    {
        if (HasBegun) Follow();
        else GoOn();
    }

    protected override EndedEvent? FindResult()
    {
        var points = UserData.GetCurrentPointKingdom();
        if (points == 0 || IsKnown(NextEnd)) return null;
        var rivals = SavedRivals.ConvertAll(rival => rival with { Points = rival.Points + rival.Change });
        var place = rivals.FindAll(rival => rival.Points > points).Count + 1;
        rivals.Sort((one, other) => other.Points - one.Points);
        var missing = place > Medals ? rivals[Medals - 1].Points - points : 0;
        return Result(place, rivals.Count + 1, [], missing: missing <= NearMedal ? missing : 0);
    }

    protected override void GoOn()
    {
        var (now, end, endBefore) = (Calendar.Now, NextEnd, End);
        var isNew = !IsKnown(end);
        TakeEnd(end);
        Begin(isNew ? StartOf(End, endBefore, now) : Start);
        if (!isNew) return;
        Save("rivals", DrawRivals());
        UserData.ResetPointKingdom();
    }

    /// The player keeps his points, until the end that is due now.
    protected override void BeginAgain()
    {
        base.BeginAgain();
        Save("end", "");
        TakeEnd(NextEnd);
    }

    void TakeEnd(string end)
    {
        Save("end", end);
        Data.Save(KnownKey + end, true);
    }

    /// Each end takes the points once: a season that was interrupted goes on with them.
    static bool IsKnown(string end) => Data.Load(KnownKey + end, false);

    /// A season follows the one before, and lasts about a month at most. The rivals haven't waited for who comes late.
    static DateTime StartOf(DateTime end, DateTime endBefore, DateTime now)
    {
        var start = end.AddMonths(-1);
        if (endBefore > start) start = endBefore;
        return start < now ? start : now;
    }

    /// As they stand today. Their names have the form of those at the service.
    public List<KingdomRival> CurrentRivals()
    {
        var passed = End > Start ? Math.Clamp((float)((Calendar.Now - Start) / (End - Start)), 0, 1) : 1;
        return SavedRivals.ConvertAll(rival => rival with
        {
            Points = Math.Max((int)(rival.Points * float.Lerp(HeadStart, 1, passed) / Step) * Step + rival.Change, 0),
        });
    }

    List<KingdomRival> SavedRivals => Load<List<KingdomRival>>("rivals") ?? [];

    /// Of those who are wanted, somebody about as good as the player; nobody before the first season.
    public KingdomRival? FindRival(Predicate<KingdomRival> isWanted)
    {
        var (rivals, own) = (CurrentRivals().FindAll(isWanted), UserData.GetCurrentPointKingdom());
        if (rivals.Count == 0) return null;
        rivals.Sort((one, other) => Math.Abs(one.Points - own) - Math.Abs(other.Points - own));
        return rivals[Dice.Range(0, Math.Min(Near, rivals.Count))];
    }

    /// Who comes to the player's village: first of all those whom he has hit. Then they are even.
    public KingdomRival? FindRaider()
    {
        if (SavedRivals.Find(rival => rival.IsAngry) is not { } angry) return FindRival(static _ => true);
        Change(angry.CalledBy, rival => rival with { IsAngry = false });
        return angry;
    }

    /// What a bomb has cost him, or brought him. Whoever loses by it will come back for that.
    public void Move(string name, int points) =>
        Change(name, rival => rival with { Change = rival.Change + points, IsAngry = rival.IsAngry || points < 0 });

    void Change(string name, Func<KingdomRival, KingdomRival> change) =>
        Save("rivals", SavedRivals.ConvertAll(rival => rival.CalledBy == name ? change(rival) : rival));

    /// Null for a text that is no date: then the service has not answered.
    static DateTime? EndOf(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out var end) ? end : null;

    List<KingdomRival> DrawRivals() => playerNames.Throw(Rivals).ConvertAll(name =>
    {
        // Few are good.
        var skill = MathF.Pow(Dice.Value, 2);
        return new KingdomRival($"{name}{PlayerNames.Divider}{countryCollection.Collection.PickRandom().code}",
            avatarContainer.AvatarUnitIndex(avatarContainer.AvatarRandomUnit()),
            (int)float.Lerp(FewestPoints, MostPoints, skill));
    });
}

/// `Points` are saved as those at the end of the season, without what raids have changed. An angry one comes next.
public record KingdomRival(string Name, int Avatar, int Points, int Change = 0, bool IsAngry = false)
{
    /// Without his country.
    internal string CalledBy => Name.Split(PlayerNames.Divider)[0];
}
