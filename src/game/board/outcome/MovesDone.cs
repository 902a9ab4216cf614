namespace Orvane.SceneFlow;

/// What the player has done on a board, in this order, whatever kind of move it was: who asks looks in each frame.
sealed class MovesDone
{
    readonly List<(SceneObject Thing, IMove Move, bool? Side)> moves = [];
    /// They could be done once: those of a later board come with it, and a frozen pin has to thaw.
    readonly HashSet<SceneObject> arrived = [];
    readonly List<SceneObject> done = [];

    internal void Follow(SceneObject board)
    {
        foreach (var move in board.GetComponentsInChildren<IMove>(includeInactive: true)) moves.Add((move.SceneObject, move, move.Side));
    }

    /// Done is what is under way or gone, and a slider that has once been moved. What had to slide back isn't.
    internal void Look()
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

    internal bool HasAnyOf(SceneObject[] some) => Array.Exists(some, done.Contains);

    /// Whatever came between.
    internal bool HasInOrder(SceneObject[] some)
    {
        var last = -1;
        foreach (var move in some)
        {
            var place = done.IndexOf(move);
            if (place <= last) return false;
            last = place;
        }
        return true;
    }
}
