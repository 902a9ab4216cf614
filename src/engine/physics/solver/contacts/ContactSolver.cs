/*
 * Solves the contacts of one step by sequential impulses: each point changes the velocities of its
 * two bodies at once, so the points after it already see the result. Begin comes first, then Add
 * for the pairs, then Prepare, WarmStart and the passes of Solve; Bounce needs what Prepare and
 * Solve left in the points. Every pass finds its bodies in the motions array by the slots that Add
 * stored. The points and pairs of the step before stay in a second set of arrays, from which Add
 * takes starting impulses.
 */
namespace Lavafall.Engine.Solver;

/// Keeps all contact points of a step and finds the impulses that hold the bodies apart.
/// The soft pass pushes overlaps out; the rigid pass takes away the speed which that added.
sealed class ContactSolver
{
    /// Overlaps are pushed out no faster than this, in units a second.
    const float FastestPushOut = 4;
    /// Slower impacts do not bounce.
    const float SlowestBounce = 1;
    /// Things at rest overlap with a wall less than this.
    const float DeepOverlap = 0.02f;

    ContactPoint[] points = new ContactPoint[1024], oldPoints = new ContactPoint[1024];
    ContactPair[] pairs = new ContactPair[1024], oldPairs = new ContactPair[1024];
    readonly PairIndex oldIndex = new();
    int pointCount, pairCount;

    /// <summary>
    /// Array growth in Add and the swap in Begin put another array behind this, so a span taken
    /// earlier no longer shows the current points.
    /// </summary>
    public ReadOnlySpan<ContactPoint> Points => points.AsSpan(0, pointCount);

    /// <summary>
    /// The counters still hold the numbers of the last step while its pairs are indexed, so they
    /// may only be set to 0 at the end. The swap reuses both sets of arrays and leaves stale
    /// entries in them, which the counters hide.
    /// </summary>
    public void Begin()
    {
        (points, oldPoints) = (oldPoints, points);
        (pairs, oldPairs) = (oldPairs, pairs);
        oldIndex.Reset(pairCount);
        for (var i = 0; i < pairCount; i++) oldIndex.Add(oldPairs[i].Key, i);
        pointCount = pairCount = 0;
    }

    /// Gives back the place of the first contact point.
    public int Add(Hull a, Hull b, in Manifold contact)
    {
        if (pairCount == pairs.Length) Array.Resize(ref pairs, pairCount * 2);
        // Room for two points is made here, because AddPoint does not check. The first point is
        // stored without a look at Count, so the manifold must hold at least one.
        if (pointCount + 2 > points.Length) Array.Resize(ref points, points.Length * 2);

        var first = pointCount;
        pairs[pairCount++] = new() { Key = PairIndex.Key(a.Id, b.Id), First = first, Count = contact.Count };
        AddPoint(a.Shape, b.Shape, contact.Normal, contact.Point0, contact.Gap0);
        if (contact.Count == 2) AddPoint(a.Shape, b.Shape, contact.Normal, contact.Point1, contact.Gap1);
        StartFromLastStep(in pairs[pairCount - 1]);
        return first;
    }

    /// <summary>
    /// Adds the peaks of a pair's points. They may stem from different passes, so the sum can
    /// exceed what the pair carried at any one moment.
    /// </summary>
    public float HardestPush(int first, int count)
    {
        var push = 0f;
        for (var i = first; i < first + count; i++) push += points[i].HardestPush;
        return push;
    }

    public void Prepare(Motion[] motions)
    {
        foreach (ref var point in points.AsSpan(0, pointCount))
        {
            ref var a = ref motions[point.A];
            ref var b = ref motions[point.B];
            point.NormalMass = Resistance(a, b, point, point.Normal);
            point.TangentMass = Resistance(a, b, point, point.Tangent);
            point.AgainstFixed = a.InverseMass == 0 || b.InverseMass == 0;
            // Must be read before WarmStart and Solve change the velocities, since Bounce needs
            // the speed of the impact itself. Negative means that the bodies approach.
            point.NormalSpeed = Vector2.Dot(b.VelocityAt(point.ArmB) - a.VelocityAt(point.ArmA), point.Normal);
        }
    }

    /// <summary>
    /// Applies the inherited impulses before the first pass, so that Solve only has to find the
    /// difference. Solve counts on from Push and Rub, so without this call they would contain
    /// impulses that no body ever received.
    /// </summary>
    public void WarmStart(Motion[] motions)
    {
        foreach (ref var point in points.AsSpan(0, pointCount))
        {
            if (point.Push == 0) continue;
            var impulse = point.Normal * point.Push + point.Tangent * point.Rub;
            motions[point.A].Push(-impulse, point.ArmA);
            motions[point.B].Push(impulse, point.ArmB);
        }
    }

    public void Solve(Motion[] motions, float seconds, bool soft)
    {
        // The spring may not be stiffer than the step can follow: at 1/60 s it gets 15 hertz, at
        // 1/240 s the cap of 30. Contacts with an immovable body get twice that.
        var hertz = MathF.Min(30, 0.25f / seconds);
        var betweenBodies = soft ? Softness.Spring(hertz, 10, seconds) : Softness.Rigid;
        var againstFixed = soft ? Softness.Spring(2 * hertz, 10, seconds) : Softness.Rigid;
        var perSecond = 1 / seconds;

        foreach (ref var point in points.AsSpan(0, pointCount))
        {
            ref var a = ref motions[point.A];
            ref var b = ref motions[point.B];
            var normal = point.Normal;
            var turns = a.InverseInertia + b.InverseInertia > 0;

            var way = b.Moved - a.Moved;
            var velocity = b.Velocity - a.Velocity;
            if (turns)
            {
                // Gap was measured at the start of the step. Adding how far the centres moved and
                // how far turning carried the ends of the arms gives the present gap without a new
                // search; normal and arms stay as they were.
                way += Turn.Apply(b.Turned, point.ArmB) - point.ArmB - Turn.Apply(a.Turned, point.ArmA) + point.ArmA;
                velocity += Turn.Cross(b.Spin, point.ArmB) - Turn.Cross(a.Spin, point.ArmA);
            }

            var gap = Vector2.Dot(way, normal) + point.Gap;
            float correction = 0, massScale = 1, impulseScale = 0;
            // Bodies still apart may approach just fast enough to close the gap in this step: 0.01
            // units at 1/240 s allow 2.4 units a second. Only the speed beyond that is taken away.
            if (gap > 0) correction = gap * perSecond;
            else if (soft)
            {
                ref readonly var softness = ref point.AgainstFixed ? ref againstFixed : ref betweenBodies;
                correction = MathF.Max(softness.Correction * gap, -FastestPushOut);
                massScale = softness.MassScale;
                impulseScale = softness.ImpulseScale;
            }

            var push = point.Push - point.NormalMass * massScale * (Vector2.Dot(velocity, normal) + correction)
                - impulseScale * point.Push;
            // The sum is kept from going below 0, not the single change, so a later pass can take
            // back too much push: with 3 stored and -1 wanted, the sum becomes 0 and the impulse
            // is -3.
            push = MathF.Max(push, 0);
            var impulse = normal * (push - point.Push);
            point.Push = push;
            if (point.Friction > 0)
            {
                var tangent = new Vector2(normal.Y, -normal.X);
                // Friction is bounded by the push just found: at friction 0.5 and push 4, Rub
                // stays between -2 and 2.
                var limit = point.Friction * push;
                var rub = Math.Clamp(point.Rub - point.TangentMass * Vector2.Dot(velocity, tangent), -limit, limit);
                impulse += tangent * (rub - point.Rub);
                point.Rub = rub;
            }
            if (push > point.HardestPush) point.HardestPush = push;
            a.Velocity -= impulse * a.InverseMass;
            b.Velocity += impulse * b.InverseMass;
            if (!turns) continue;
            a.Spin -= a.InverseInertia * Turn.Cross(point.ArmA, impulse);
            b.Spin += b.InverseInertia * Turn.Cross(point.ArmB, impulse);
        }
    }

    public void MarkPressed(Motion[] motions)
    {
        foreach (ref var point in points.AsSpan(0, pointCount))
        {
            if (!point.AgainstFixed) continue;
            ref var a = ref motions[point.A];
            ref var b = ref motions[point.B];
            // Leaves out the turning of the bodies, unlike Solve, so this is the overlap by
            // movement of the centres alone.
            var gap = Vector2.Dot(b.Moved - a.Moved, point.Normal) + point.Gap;
            if (gap < -DeepOverlap) a.IsPressed = b.IsPressed = true;
        }
    }

    public void Bounce(Motion[] motions)
    {
        foreach (ref var point in points.AsSpan(0, pointCount))
        {
            // HardestPush of 0 means that the point was near but never carried anything in Solve,
            // so there was no impact to return.
            if (point.Bounce == 0 || point.NormalSpeed > -SlowestBounce || point.HardestPush == 0) continue;
            ref var a = ref motions[point.A];
            ref var b = ref motions[point.B];
            var speed = Vector2.Dot(b.VelocityAt(point.ArmB) - a.VelocityAt(point.ArmA), point.Normal);
            // Aims at the impact speed turned round and scaled: an approach at -6 with a bounce of
            // 0.5 ends at 3. The sum is again kept at 0 or more.
            var push = MathF.Max(point.Push - point.NormalMass * (speed + point.Bounce * point.NormalSpeed), 0);
            var impulse = point.Normal * (push - point.Push);
            point.Push = push;
            a.Push(-impulse, point.ArmA);
            b.Push(impulse, point.ArmB);
        }
    }

    void AddPoint(Shape a, Shape b, Vector2 normal, Vector2 at, float gap)
    {
        ref var point = ref points[pointCount++];
        // The array is reused, so HardestPush and the impulses of an earlier step would otherwise
        // live on.
        point = default;
        point.A = a.Body.Slot;
        point.B = b.Body.Slot;
        point.Normal = normal;
        point.ArmA = at - a.Body.Center;
        point.ArmB = at - b.Body.Center;
        point.Gap = gap;
        // The geometric mean: 0.4 and 0.9 give 0.6, and one surface without friction makes the
        // contact slide freely.
        point.Friction = MathF.Sqrt(a.Friction * b.Friction);
        point.Bounce = MathF.Max(a.Bounce, b.Bounce);
    }

    /// Takes over the impulses of the nearest points of the same pair: a pile at rest needs no new search.
    void StartFromLastStep(in ContactPair pair)
    {
        var found = oldIndex.Find(pair.Key);
        if (found < 0) return;
        ref var old = ref oldPairs[found];
        // When one old point becomes two, both inherit from it, so each takes half: a push of 6
        // becomes 3 and 3, not 12 in all.
        var share = old.Count < pair.Count ? 0.5f : 1;
        for (var i = pair.First; i < pair.First + pair.Count; i++)
        {
            ref var point = ref points[i];
            var nearest = old.First;
            if (old.Count == 2)
            {
                var toFirst = Vector2.DistanceSquared(oldPoints[nearest].ArmA, point.ArmA);
                var toSecond = Vector2.DistanceSquared(oldPoints[nearest + 1].ArmA, point.ArmA);
                if (toSecond < toFirst) nearest++;
            }
            point.Push = oldPoints[nearest].Push * share;
            point.Rub = oldPoints[nearest].Rub * share;
        }
    }

    /// The mass that two bodies set against an impulse in this direction.
    static float Resistance(in Motion a, in Motion b, in ContactPoint point, Vector2 direction)
    {
        var turnA = Turn.Cross(point.ArmA, direction);
        var turnB = Turn.Cross(point.ArmB, direction);
        var inverse = a.InverseMass + b.InverseMass
            + a.InverseInertia * turnA * turnA + b.InverseInertia * turnB * turnB;
        // Two bodies that can neither move nor turn give 0, which makes their impulses 0 instead
        // of dividing by 0.
        return inverse > 0 ? 1 / inverse : 0;
    }
}
