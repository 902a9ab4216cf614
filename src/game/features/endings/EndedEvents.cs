namespace Orvane.SceneFlow;

/// What has run out, in the order in which the player gets to hear of it. It waits for him, also over a restart.
public class EndedEvents : ScriptableVariableCustom
{
    List<EndedEvent> Waiting
    {
        get => (Load<List<EndedEvent?>>("waiting") ?? []).FindAll(one => one != null)!;
        set => Save("waiting", value);
    }

    public EndedEvent? Next => Waiting is [var first, ..] ? first : null;

    public void Add(EndedEvent ended) => Waiting = [.. Waiting, ended];

    public void RemoveNext() => Waiting = Waiting is [_, .. var others] ? others : [];
}

/// `Name` is what the player knows it by. `Prize` is his already.
public record EndedEvent(EndedKind Kind, string Name, int Place, int Of, Dictionary<ETypeResource, int> Prize);

public enum EndedKind { Race, Mission, Season, Tower }
