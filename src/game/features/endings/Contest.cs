namespace Orvane.SceneFlow;

/// Something that begins, lasts its time and ends, whether the player is there or not. Home, badges and pages ask only this.
public abstract class Contest : ScriptableVariableCustom
{
    [Designer] protected EndedEvents endedEvents;
    [Designer] LocaleText? title;

    protected abstract EndedKind Kind { get; }
    protected abstract TimeSpan Length { get; }

    /// As the player knows it.
    protected virtual string Title => title!.Value!;

    /// Nothing more happens until the next one begins.
    protected virtual bool IsSettled => false;

    protected virtual string StartKey => Guid + "keyStartTime";

    /// When the present one began; long ago before the first.
    public DateTime TimeStartDay { get => ReadTime(StartKey, "01/01/2024"); set => Data.Save(StartKey, value); }

    /// Something waits for the player behind its button.
    public abstract bool CallsPlayer { get; }

    /// Since it began; no hour more or less when summer time ends. Negative after the clock was set back.
    protected TimeSpan Passed => Calendar.UtcNow - TimeStartDay.ToUniversalTime();

    /// Negative when it is over.
    public TimeSpan Left => Length - Passed;

    /// What the clock demands: each second at home, and whenever it is shown.
    public void Follow()
    {
        if (IsSettled) return;
        if (Passed < TimeSpan.Zero) TimeStartDay = Calendar.Now;        // its whole time again, and no more
        if (Passed >= Length) Finish();
    }

    /// Asked again and again until the next one begins.
    protected abstract void Finish();

    /// It has ended, and the player doesn't know it yet.
    public bool HasResult => endedEvents.Has(Kind);

    /// How it has ended, if he doesn't know it yet. Now he does.
    public EndedEvent? TakeResult()
    {
        Follow();
        return endedEvents.Take(Kind);
    }

    protected void Tell(int place, int of, Dictionary<ETypeResource, int> prize, string? owedFor = null) =>
        endedEvents.Add(new(Kind, Title, place, of, prize, owedFor));
}

/// All of them.
public class Contests : DataAsset
{
    [Designer] readonly Contest[] all = [];

    public void Follow() => Array.ForEach(all, contest => contest.Follow());
}

/// Calls the player to a contest.
public class ContestBadge : WaitingBadge
{
    [Designer] Contest contest;

    protected override bool IsWaiting => contest.CallsPlayer;
}
