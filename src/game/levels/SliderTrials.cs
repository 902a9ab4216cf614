namespace Orvane.SceneFlow;

/// Whether sliders, which can be moved for ever, can still change anything. They can't when the player has moved each from
/// every position in which they all can stand, and each time everything came to rest where it had been in that position.
sealed class SliderTrials
{
    const float SecondsToRest = 3, SamePlace = 0.3f;

    readonly List<IMove> sliders = [];

    /// A stand is how all sliders stand: a bit for each.
    readonly Dictionary<(RigidBody Body, int Stand), Vector2> places = [];
    readonly HashSet<(int From, int To)> tried = [];
    int stand;
    int? restedAt;
    float movedAt;

    internal bool AreSpent => tried.Count == sliders.Count << sliders.Count;

    /// It stands on the board, perhaps since a moment ago.
    internal void Notice(IMove slider)
    {
        if (!sliders.Contains(slider)) sliders.Add(slider);
    }

    /// Something has happened, so all has to be tried again.
    internal void Forget(float now)
    {
        tried.Clear();
        restedAt = null;
        movedAt = now;
    }

    /// Called again and again while nothing happens. `bodies` are all that lie or stand about.
    internal void Look(float now, List<RigidBody> bodies)
    {
        if (sliders.RemoveAll(static one => one.IsMissing() || !one.SceneObject.ActiveInHierarchy) > 0) Forget(now);
        var current = 0;
        for (var i = 0; i < sliders.Count; i++)
            if (sliders[i].Side == true) current |= 1 << i;
        if (current != stand || sliders.Exists(static one => !one.IsOpen)) movedAt = now;
        stand = current;
        if (now - movedAt < SecondsToRest) return;

        if (HaveMoved(bodies)) tried.Clear();
        else if (restedAt is { } before && int.PopCount(before ^ stand) == 1) tried.Add((before, stand));
        restedAt = stand;
    }

    /// Since the sliders last stood like this.
    bool HaveMoved(List<RigidBody> bodies)
    {
        var moved = false;
        foreach (var body in bodies)
        {
            var place = body.Transform.Position2D;
            moved |= places.TryGetValue((body, stand), out var before) && Vector2.Distance(before, place) > SamePlace;
            places[(body, stand)] = place;
        }
        return moved;
    }
}
