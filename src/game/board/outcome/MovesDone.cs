namespace Orvane.SceneFlow;

/// What the player has done on a board, in this order, whatever kind of move it was: who asks looks in each frame.
sealed class MovesDone
{
    readonly List<(SceneObject Thing, IMove Move, bool? Side)> moves = [];
    /// They could be done once: those of a later board come with it, and a frozen pin has to thaw.
    readonly HashSet<SceneObject> arrived = [];
    readonly List<(SceneObject Thing, float Since)> done = [];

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
            var place = PlaceOf(thing);
            if (isDone && place < 0) done.Add((thing, Time.Now));
            else if (!isDone && side == null && place >= 0) done.RemoveAt(place);
        }
    }

    internal bool HasAnyOf(SceneObject[] some) => Array.Exists(some, one => PlaceOf(one) >= 0);

    /// Whatever came between. What was done in one go, within `apart` seconds, has no order.
    internal bool HasInOrder(SceneObject[] some, float apart = 0)
    {
        var last = -1;
        foreach (var move in some)
        {
            var place = PlaceOf(move);
            if (place <= last || last >= 0 && done[place].Since - done[last].Since < apart) return false;
            last = place;
        }
        return true;
    }

    int PlaceOf(SceneObject thing)
    {
        for (var i = 0; i < done.Count; i++)
            if (done[i].Thing == thing) return i;
        return -1;
    }
}
