namespace Orvane.SceneFlow;

/// Something that begins, lasts its time and ends, whether the player is there or not: a race, a mission, a day of the
/// tower, a season. It notes its end itself, once; an heir only says what that is worth.
public abstract class Contest : ScriptableVariableCustom
{
    [Designer] EndedEvents endedEvents;
    [Designer] LocaleText? title;

    protected abstract EndedKind Kind { get; }
    protected abstract TimeSpan Length { get; }

    /// As the player knows it.
    protected virtual string Title => title!.Value!;

    /// Where save files have its beginning and its end.
    protected virtual string StartKey => Guid + "keyStartTime";
    protected virtual string EndKey => Guid + "keyIsEnded";

    /// When the present one began; long ago before the first.
    public DateTime TimeStartDay { get => ReadTime(StartKey, "01/01/2024"); set => Data.Save(StartKey, value); }

    protected bool HasBegun => Data.HasKey(StartKey);

    /// Its end is noted, and the next one hasn't begun.
    public bool IsEnded { get => Data.Load(EndKey, !HasBegun); protected set => Data.Save(EndKey, value); }

    /// Since it began; no hour more or less when summer time ends. Negative after the clock was set back.
    protected TimeSpan Passed => Calendar.UtcNow - TimeStartDay.ToUniversalTime();

    /// Negative when it is over.
    public TimeSpan Left => Length - Passed;

    /// He is in the middle of it, and can still win.
    public virtual bool IsPlayed => false;

    protected virtual bool IsOver => Left <= TimeSpan.Zero;

    protected void Begin(DateTime start)
    {
        Follow();                           // how the last one has ended
        (TimeStartDay, IsEnded) = (start, false);
    }

    /// What the clock demands. `Contests` asks each second.
    public void Follow()
    {
        if (IsEnded) return;
        if (Passed < TimeSpan.Zero) BeginAgain();
        else if (IsOver) End();
    }

    /// The clock was set back: it has its whole time again, and no more.
    protected virtual void BeginAgain() => TimeStartDay = Calendar.Now;

    void End()
    {
        IsEnded = true;
        if (FindResult() is { } result) endedEvents.Add(result);
        GoOn();
    }

    /// What the player will be told, or nothing if he hasn't taken part. Whatever is his without that, he gets now.
    protected abstract EndedEvent? FindResult();

    /// For those that begin anew by themselves.
    protected virtual void GoOn() { }

    protected EndedEvent Result(int place, int of, Dictionary<ETypeResource, int> prize, string? owedFor = null, int missing = 0) =>
        new(Kind, Title, place, of, prize, owedFor, missing);

    /// It has ended, and the player doesn't know it yet.
    public bool HasResult => endedEvents.Has(Kind);

    /// How it has ended, if he doesn't know it yet. Now he does.
    public EndedEvent? TakeResult()
    {
        Follow();
        return endedEvents.Take(Kind);
    }
}
