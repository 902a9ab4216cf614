using System.Linq;

namespace Orvane.SceneFlow;

/// On a level, or on a board along a road: what the player is told after the mistakes that tempt here. The first line that fits counts.
public sealed class LossLines : GameComponent
{
    [Designer] LossLine[] lines;

    readonly MovesDone moves = new();

    internal LossLine? For(ELossReason reason, params ReadOnlySpan<SceneObject?> parts)
    {
        foreach (var line in lines)
            if (line.Fits(reason, parts, moves)) return line;
        return null;
    }

    protected override void OnStarted()
    {
        if (lines.Any(static line => line.CaresForMoves)) moves.Follow(SceneObject);
    }

    protected override void Tick() => moves.Look();
}

/// A mistake, and what there is to say about it.
public sealed class LossLine : IFieldHooks
{
    /// Who or what has decided it: who has struck or shot, what has fallen or burnt, who was lost, who still stands. Any of these.
    [Designer] SceneObject[] by = [];
    /// For what no single thing decides, such as a clock.
    [Designer] ELossReason? reason;
    /// The player has done these, in this order.
    [Designer] SceneObject[] after = [];
    /// He hasn't done these yet.
    [Designer] SceneObject[] before = [];
    [Designer] LocaleText say;
    /// What the photo shows, if that isn't what has decided it.
    [Designer] SceneObject? look;

    internal LocaleText Say => say;
    internal SceneObject? Look => look.Alive();
    internal bool CaresForMoves => after.Length + before.Length > 0;

    /// It may be told after a loss that it doesn't speak of.
    internal bool IsLoose => by.Length == 0;

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (by.Length == 0 && reason == null) throw new ArgumentException("a line needs \"by\", who or what decides it, or a \"reason\"");
    }

    internal bool Fits(ELossReason why, ReadOnlySpan<SceneObject?> parts, MovesDone moves)
    {
        if (reason != null && reason != why || moves.HasAnyOf(before) || !moves.HasInOrder(after)) return false;
        if (by.Length == 0) return true;
        foreach (var part in parts)
            for (var one = part?.Transform; one != null; one = one.Parent)
                if (Array.Exists(by, named => IsSame(named.Transform, one))) return true;
        return false;
    }

    /// Or another copy: each drop of a lava is that lava.
    static bool IsSame(Transform named, Transform one) =>
        named == one || named.SceneObject.Name == one.SceneObject.Name && named.Parent == one.Parent;
}
