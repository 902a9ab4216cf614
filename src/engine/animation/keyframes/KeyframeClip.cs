namespace Lavafall.Engine.Animation;

/// A scripted scene: how objects move over time, and what is called at which moment.
public sealed class KeyframeClip : IFieldHooks
{
    [Designer] string name = "";
    [Designer] float length;
    [Designer] bool loop;
    [Designer] KeyframeMove[] moves = [];
    [Designer] KeyframeEvent[] events = [];

    public string Name => name;

    /// Seconds.
    public float Length => length;
    public bool Loop => loop;

    internal KeyframeMove[] Moves => moves;
    internal Cue[] Cues { get; private set; } = [];

    internal void Call(int cue) => events[cue].Call();

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (length <= 0) throw new ArgumentException($"the clip \"{name}\" needs a length above 0");
        Array.Sort(events, static (a, b) => a.At.CompareTo(b.At));
        Cues = Array.ConvertAll(events, static one => new Cue(one.At, ""));
        if (Cues is [.., var last] && last.Time > length || Cues is [{ Time: < 0 }, ..])
            throw new ArgumentException($"all events of the clip \"{name}\" must lie between 0 and its length of {length}");
    }
}

/// Calls operations at a moment of a clip: { "at": 1.5, "call": "king:KingCharacter.Walk" }.
public sealed class KeyframeEvent
{
    [Designer] float at;
    [Designer] BoundCalls call;

    internal float At => at;
    internal void Call() => call.Invoke();
}
