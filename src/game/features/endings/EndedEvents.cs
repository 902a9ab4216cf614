namespace Orvane.SceneFlow;

/// What has run out, in the order in which the player gets to hear of it. It waits for him, also over a restart.
public class EndedEvents : ScriptableVariableCustom
{
    List<EndedEvent> Waiting
    {
        get => (Load<List<EndedEvent?>>("waiting") ?? []).FindAll(one => one != null)!;
        set => Save("waiting", value);
    }

    public bool IsEmpty => Waiting.Count == 0;

    public bool Has(EndedKind kind) => Waiting.Exists(one => one.Kind == kind);

    /// Of each kind the last one is told; its prize is paid anyway.
    public void Add(EndedEvent ended) =>
        Waiting = [.. Waiting.FindAll(one => one.Kind != ended.Kind || one.OwedFor != null), ended];

    /// The first ones: the player hears of them now.
    public List<EndedEvent> Take(int most)
    {
        var waiting = Waiting;
        var told = waiting.GetRange(0, Math.Min(most, waiting.Count));
        Waiting = waiting.GetRange(told.Count, waiting.Count - told.Count);
        told.ForEach(PayIfOwed);
        return told;
    }

    /// That of one kind, for the page where the player looks for it.
    public EndedEvent? Take(EndedKind kind)
    {
        var waiting = Waiting;
        var index = waiting.FindIndex(one => one.Kind == kind);
        if (index < 0) return null;
        var told = waiting[index];
        waiting.RemoveAt(index);
        Waiting = waiting;
        PayIfOwed(told);
        return told;
    }

    /// Nobody has read of them. What they have brought stays his.
    public void PutBack(List<EndedEvent> unread)
    {
        if (unread.Count > 0) Waiting = [.. unread.FindAll(one => !Has(one.Kind)).ConvertAll(one => one with { OwedFor = null }), .. Waiting];
    }

    static void PayIfOwed(EndedEvent told)
    {
        if (told.OwedFor == null) return;
        foreach (var (kind, amount) in told.Prize)
            if (amount > 0) kind.Give(amount, "reward", told.OwedFor);
    }
}

/// `Name` is what the player knows it by. `Prize` is his already, unless `OwedFor` tells the statistics what he will get it
/// for when he hears of it. `Missing` is how much he lacked for a season's medal.
public record EndedEvent(EndedKind Kind, string Name, int Place, int Of, Dictionary<ETypeResource, int> Prize, string? OwedFor = null,
    int Missing = 0);

public enum EndedKind { Race, Mission, Season, Tower }
