using System.Linq;

namespace Orvane.SceneFlow;

/// On a level, or on a board along a road: what the player is told after the mistakes that tempt here. The first line that fits counts.
public sealed class LossLines : GameComponent
{
    [Designer] LossLine[] lines;

    readonly List<(SceneObject Thing, IMove Move, bool? Side)> moves = [];
    /// They could be done once: those of a later board come with it, and a frozen pin has to thaw.
    readonly HashSet<SceneObject> arrived = [];
    /// In this order.
    readonly List<SceneObject> done = [];

    internal LossLine? For(ELossReason reason, params ReadOnlySpan<SceneObject?> parts)
    {
        foreach (var line in lines)
            if (line.Fits(reason, parts, done)) return line;
        return null;
    }

    protected override void OnStarted()
    {
        if (!lines.Any(static line => line.CaresForMoves)) return;
        foreach (var move in SceneObject.GetComponentsInChildren<IMove>(includeInactive: true))
            moves.Add((move.SceneObject, move, move.Side));
    }

    /// Whatever kind of move it is: done is what is under way or gone, and a slider that has once been moved. What had to slide
    /// back isn't.
    protected override void Tick()
    {
        foreach (var (thing, move, side) in moves)
        {
            var isThere = !thing.IsDestroyed && thing.ActiveInHierarchy;
            if (isThere && move.IsOpen) arrived.Add(thing);
            var isDone = arrived.Contains(thing) && (!isThere || !move.IsOpen || move.Side != side);
            if (isDone && !done.Contains(thing)) done.Add(thing);
            else if (!isDone && side == null) done.Remove(thing);
        }
    }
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

    internal bool Fits(ELossReason why, ReadOnlySpan<SceneObject?> parts, List<SceneObject> done)
    {
        if (reason != null && reason != why || Array.Exists(before, done.Contains)) return false;
        var last = -1;
        foreach (var move in after)
        {
            var place = done.IndexOf(move);
            if (place <= last) return false;
            last = place;
        }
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
