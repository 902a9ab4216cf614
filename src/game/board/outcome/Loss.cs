namespace Orvane.SceneFlow;

/// Why a level is lost, who or what has decided it, and what there is to say about that.
public sealed class Loss
{
    /// Their board may be gone by now, and must not be kept.
    readonly WeakReference<SceneObject?> at = new(null), by = new(null), look = new(null);

    internal Loss() { }

    /// `say` is for who knows the words already, `otherwise` for who knows some in case the board has none, and `names` for whom the
    /// board's own leave a place.
    internal Loss(ELossReason reason, SceneObject? at, SceneObject? by = null, LocaleText? say = null, LossMessage? otherwise = null, params LocaleText[] names)
    {
        Reason = reason;
        by = ShotBy.Behind(by ?? at);
        by = by?.GetComponentInParent<Figure>(includeInactive: true)?.SceneObject ?? by;
        // Who has drunk a potion strikes so hard that the hero flies away. He himself says more.
        if (reason == ELossReason.Potion) at = by;
        this.at.SetTarget(at);
        this.by.SetTarget(by);
        if (at != null && at.GetComponentInParent<Figure>(includeInactive: true) == null && (reason == ELossReason.Treasure || !at.ActiveInHierarchy))
            Thing = at.GetComponent<Target>()?.Picture ?? at.GetComponentInChildren<SpriteRenderer>(includeInactive: true)?.Sprite;
        var line = say == null ? LineFor(reason, by, at) : null;
        look.SetTarget(line?.Look);
        Message = say != null ? new(LossSpeaker.Mistake, say)
            : line != null ? new(line.IsLoose ? LossSpeaker.Level : LossSpeaker.Mistake, line.Say, names)
            : otherwise ?? WordsOf(reason, by, at);
    }

    public ELossReason Reason { get; }

    /// Nothing happens any more, and nobody has to see how it ends.
    internal bool IsGivenUp => Reason is ELossReason.OnlyHarm or ELossReason.DeadEnd or ELossReason.GemsStuck;

    /// What the player should look at: it has died, burnt, or still stands.
    public SceneObject? At => at.TryGetTarget(out var thing) ? thing.Alive() : null;

    /// Who or what has decided it.
    public SceneObject? By => by.TryGetTarget(out var thing) ? thing.Alive() : null;

    /// What the words speak of, where that is something else.
    public SceneObject? Look => look.TryGetTarget(out var thing) ? thing.Alive() : null;

    /// What has been lost, where that can't be seen any more.
    public Sprite? Thing { get; }

    /// Nothing where only the reason has words.
    public LossMessage? Message { get; }

    /// The board's own, for this mistake.
    static LossLine? LineFor(ELossReason reason, SceneObject? by, SceneObject? at)
    {
        foreach (var lines in Runtime.Current.Scenes.FindAll<LossLines>())
            if (lines.For(reason, by, at) is { } line) return line;
        return null;
    }

    /// Who has decided it speaks for himself. When he has drunk a potion, or a bomb was wasted, there is more to say about that.
    static LossMessage? WordsOf(ELossReason reason, SceneObject? by, SceneObject? at) =>
        reason is not (ELossReason.Potion or ELossReason.WastedBomb) && (LossWords.TextOf(by) ?? LossWords.TextOf(at)) is { } text ? new(LossSpeaker.Thing, text) : null;
}

/// A text, and what stands in its places: names of things that it speaks of, or a sentence that may have places for the others.
public sealed record LossMessage(LossSpeaker Speaker, LocaleText Text, params LocaleText[] Names)
{
    /// It follows what has happened.
    internal static string? QuestionIn(LocaleText? words) => words?.Value?.Split('\n') is [_, .., var question] ? question : null;
}

/// Who has words for a loss, the most general first.
public enum LossSpeaker
{
    Reason,
    /// Who or what has decided it.
    Thing,
    /// The board, about every loss for such a reason.
    Level,
    /// The board, about this very mistake.
    Mistake,
}
