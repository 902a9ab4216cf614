namespace Lavafall.Engine.Solver;

/// Turns the contacts of a step into reports: who has begun to touch, still touches or has let go.
sealed class ContactReports
{
    /// Shapes that touched count as touching until the gap is wider, so that a resting thing does not report in turns.
    const float LetGo = 0.01f;

    /// A contact of the running step; only after solving is it known whether the two really met.
    struct Candidate
    {
        public ContactReport Report;
        public float Gap;
        public int FirstPoint;
    }

    Candidate[] candidates = new Candidate[256];
    int candidateCount;

    /// Touching pairs stand first, exits behind them.
    ContactReport[] reports = new ContactReport[256], oldReports = new ContactReport[256];
    PairIndex index = new(), oldIndex = new();
    int reportCount, touchingCount;

    public ReadOnlySpan<ContactReport> All => reports.AsSpan(0, reportCount);

    public void Add(Shape a, Shape b, in Manifold contact, int firstPoint)
    {
        if (candidateCount == candidates.Length) Array.Resize(ref candidates, candidateCount * 2);
        ref var candidate = ref candidates[candidateCount++];
        candidate.Gap = contact.SmallestGap;
        candidate.FirstPoint = firstPoint;
        candidate.Report = new()
        {
            A = a, B = b, IsTrigger = a.IsTrigger || b.IsTrigger,
            Key = PairIndex.Key(a.Id, b.Id), Changes = a.Changes + b.Changes,
            Normal = contact.Normal, PointCount = contact.Count, Point0 = contact.Point0, Point1 = contact.Point1,
        };
    }

    /// To be called before the bodies push each other.
    public void NoteVelocities(Motion[] motions)
    {
        foreach (ref var candidate in candidates.AsSpan(0, candidateCount))
        {
            ref var report = ref candidate.Report;
            Body a = report.A.Body, b = report.B.Body;
            report.RelativeVelocity = motions[b.Slot].VelocityAt(report.Point0 - b.Center)
                - motions[a.Slot].VelocityAt(report.Point0 - a.Center);
        }
    }

    public void Finish(ContactSolver solver)
    {
        (reports, oldReports) = (oldReports, reports);
        (index, oldIndex) = (oldIndex, index);
        var oldCount = touchingCount;
        index.Reset(candidateCount);
        reportCount = 0;

        foreach (ref var candidate in candidates.AsSpan(0, candidateCount)) Judge(ref candidate, solver);
        touchingCount = reportCount;
        candidateCount = 0;

        for (var i = 0; i < oldCount; i++)
            if (!oldReports[i].Continues) AddExit(oldReports[i]);
    }

    void Judge(ref Candidate candidate, ContactSolver solver)
    {
        ref var report = ref candidate.Report;
        var old = oldIndex.Find(report.Key);
        var touched = old >= 0 && oldReports[old].Changes == report.Changes;
        if (candidate.FirstPoint >= 0)
        {
            report.Impulse = solver.HardestPush(candidate.FirstPoint, report.PointCount);
            if (report.Impulse == 0 && candidate.Gap >= (touched ? LetGo : 0)) return;
        }

        // The edges of a chain meet a shape one by one, but it is told once.
        var same = index.Find(report.Key);
        if (same >= 0)
        {
            reports[same].Impulse += report.Impulse;
            return;
        }
        if (touched) oldReports[old].Continues = true;
        report.Phase = touched ? ContactPhase.Stay : ContactPhase.Enter;
        index.Add(report.Key, reportCount);
        Append(report);
    }

    void AddExit(in ContactReport old)
    {
        Shape a = old.A, b = old.B;
        Append(new()
        {
            Phase = ContactPhase.Exit, A = a, B = b, IsTrigger = old.IsTrigger,
            MovedApart = old.Changes == a.Changes + b.Changes && a.IsInWorld && b.IsInWorld
                && ContactFilter.MayTouch(a, b),
        });
    }

    void Append(in ContactReport report)
    {
        if (reportCount == reports.Length) Array.Resize(ref reports, reportCount * 2);
        reports[reportCount++] = report;
    }
}
