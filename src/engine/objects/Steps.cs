namespace Lavafall.Engine;

/// Starts components, and calls the steps of those who answer them, in the order in which they were switched on.
/// Who is made during a walk starts and joins it at its end; who restarts itself is called from the next one on.
sealed class Steps
{
    readonly StepList frame, fixedStep, late;
    readonly Queue<(Component, int Turn)> startDue = new();
    int turns;

    internal Steps()
    {
        frame = new(this, nameof(Component.Tick), c => c.Tick(), c => ref c.FrameSeat);
        fixedStep = new(this, nameof(Component.FixedTick), c => c.FixedTick(), c => ref c.FixedSeat);
        late = new(this, nameof(Component.LateTick), c => c.LateTick(), c => ref c.LateSeat);
    }

    /// Who is switched off and on before its start goes to the end of the queue.
    internal void StartSoon(Component component) => startDue.Enqueue((component, component.StartTurn = ++turns));

    internal void RunStarts()
    {
        while (startDue.TryDequeue(out var next))
        {
            var (component, turn) = next;
            if (turn == component.StartTurn && !component.IsDestroyed) Life.Start(component);
        }
    }

    internal void Join(Component component)
    {
        frame.Add(component);
        fixedStep.Add(component);
        late.Add(component);
    }

    internal void Leave(Component component)
    {
        frame.Remove(component);
        fixedStep.Remove(component);
        late.Remove(component);
    }

    internal void RunFixed() => fixedStep.Run();
    internal void RunFrame() => frame.Run();
    internal void RunLate() => late.Run();

    delegate ref Seat SeatOf(Component component);

    /// Those who have one kind of step, in order. The list may change while it is walked: leaving makes a hole, which
    /// is closed after the walk.
    sealed class StepList(Steps steps, string hook, Action<Component> step, SeatOf seatOf)
    {
        readonly HookTable hooks = new(hook);
        readonly List<Component?> items = new(1024);
        int holes, walks;

        internal void Add(Component component)
        {
            ref var seat = ref seatOf(component);
            if (seat.Number > 0 || hooks.Of(component.GetType()) == 0) return;
            items.Add(component);
            seat.Number = items.Count;
        }

        internal void Remove(Component component)
        {
            ref var seat = ref seatOf(component);
            if (seat.Number == 0) return;
            items[seat.Number - 1] = null;
            seat.Number = 0;
            holes++;
        }

        internal void Run()
        {
            walks++;
            steps.RunStarts();
            for (var i = 0; i < items.Count; i++)
            {
                if (items[i] is { } component) Call(component);
                if (i == items.Count - 1) steps.RunStarts();
            }
            if (holes > 0) Tidy();
        }

        void Call(Component component)
        {
            ref var lastWalk = ref seatOf(component).LastWalk;
            if (lastWalk == walks) return;
            lastWalk = walks;
            try { step(component); }
            catch (Exception failure) { Log.Failure(failure, component, hook); }
        }

        void Tidy()
        {
            var kept = 0;
            for (var i = 0; i < items.Count; i++)
                if (items[i] is { } component)
                {
                    items[kept++] = component;
                    seatOf(component).Number = kept;
                }
            items.RemoveRange(kept, items.Count - kept);
            holes = 0;
        }
    }
}

/// Where a component stands in a list of steps, counted from 1, and in which walk it was called last.
struct Seat
{
    internal int Number, LastWalk;
}
