namespace Orvane.SceneFlow;

/// Whether sliders, which can be moved for ever, can still change anything. They can't when the player has moved each from
/// every position in which they all can stand, and each time everything came to rest where it had been in that position.
sealed class SliderTrials
{
    const float SecondsToRest = 3, SamePlace = 0.3f, SlowWalk = 0.2f;

    readonly List<IMove> sliders = [];

    /// A stand is how all sliders stand: a bit for each.
    readonly Dictionary<(RigidBody Body, int Stand), Vector2> places = [];
    /// When all last rested, however the sliders stood.
    readonly Dictionary<RigidBody, Vector2> latest = [];
    readonly HashSet<(int From, int To)> tried = [];
    int stand;
    int? restedAt;
    float movedAt;
    bool isLit;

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
        if (isLit) Blink();
    }

    /// Called again and again while nothing else is left to do, so that the player sees what is.
    internal void Blink()
    {
        isLit = !isLit;
        foreach (var slider in sliders) slider.Alive()?.Shine(isLit);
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

        // Who walks up and down may be in its way the next time.
        var hasStirred = HaveMoved(bodies, latest, static (body, _) => body) || bodies.Exists(static body => body.Velocity.Length() > SlowWalk);
        if (HaveMoved(bodies, places, static (body, stand) => (body, stand))) tried.Clear();
        else if (restedAt is { } before && int.PopCount(before ^ stand) == 1)
        {
            tried.Add((before, stand));
            if (!hasStirred) tried.Add((stand, before));            // through nothing it also goes back
        }
        restedAt = stand;
    }

    /// Since this has been asked for the same key.
    bool HaveMoved<T>(List<RigidBody> bodies, Dictionary<T, Vector2> known, Func<RigidBody, int, T> keyOf) where T : notnull
    {
        var moved = false;
        foreach (var body in bodies)
        {
            var (key, place) = (keyOf(body, stand), body.Transform.Position2D);
            moved |= known.TryGetValue(key, out var before) && Vector2.Distance(before, place) > SamePlace;
            known[key] = place;
        }
        return moved;
    }
}
