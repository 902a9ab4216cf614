namespace Lavafall.Engine;

/// Calls the steps of all started components, in the order in which they were switched on. Who joins during a walk
/// is called from the next one on: something that restarts itself in its step would never come to an end.
sealed class Steps
{
    static readonly HookTable hooks = new(
        nameof(Component.EachFrame), nameof(Component.EachFixedStep), nameof(Component.EachLateFrame));

    readonly StepList frame = new(c => c.FrameSlot, (c, slot) => c.FrameSlot = slot);
    readonly StepList fixedStep = new(c => c.FixedSlot, (c, slot) => c.FixedSlot = slot);
    readonly StepList late = new(c => c.LateSlot, (c, slot) => c.LateSlot = slot);
    readonly Queue<Component> startDue = new();

    internal void StartSoon(Component component)
    {
        if ((component.State & ComponentState.StartDue) != 0) return;
        component.State |= ComponentState.StartDue;
        startDue.Enqueue(component);
    }

    internal void RunStarts()
    {
        while (startDue.TryDequeue(out var component))
        {
            component.State &= ~ComponentState.StartDue;
            if (!component.IsDestroyed) Life.Start(component);
        }
    }

    internal void Join(Component component)
    {
        var steps = hooks.Of(component.GetType());
        if ((steps & 1) != 0) frame.Add(component);
        if ((steps & 2) != 0) fixedStep.Add(component);
        if ((steps & 4) != 0) late.Add(component);
    }

    internal void Leave(Component component)
    {
        frame.Remove(component);
        fixedStep.Remove(component);
        late.Remove(component);
    }

    internal void RunFixed()
    {
        for (int i = 0, count = fixedStep.Count; i < count; i++)
            if (fixedStep[i] is { } component)
                try { component.EachFixedStep(); }
                catch (Exception failure) { Log.Failure(failure, component, "EachFixedStep"); }
        fixedStep.Tidy();
    }

    internal void RunFrame()
    {
        for (int i = 0, count = frame.Count; i < count; i++)
            if (frame[i] is { } component)
                try { component.EachFrame(); }
                catch (Exception failure) { Log.Failure(failure, component, "EachFrame"); }
        frame.Tidy();
    }

    internal void RunLate()
    {
        for (int i = 0, count = late.Count; i < count; i++)
            if (late[i] is { } component)
                try { component.EachLateFrame(); }
                catch (Exception failure) { Log.Failure(failure, component, "EachLateFrame"); }
        late.Tidy();
    }

    /// An ordered list that may change while it is walked: leaving makes a hole, which is closed after the walk.
    sealed class StepList(Func<Component, int> slotOf, Action<Component, int> setSlot)
    {
        readonly List<Component?> items = new(1024);
        int holes;

        internal int Count => items.Count;
        internal Component? this[int index] => items[index];

        internal void Add(Component component)
        {
            if (slotOf(component) >= 0) return;
            setSlot(component, items.Count);
            items.Add(component);
        }

        internal void Remove(Component component)
        {
            var slot = slotOf(component);
            if (slot < 0) return;
            items[slot] = null;
            setSlot(component, -1);
            holes++;
        }

        internal void Tidy()
        {
            if (holes == 0) return;
            var kept = 0;
            for (var i = 0; i < items.Count; i++)
                if (items[i] is { } component)
                {
                    setSlot(component, kept);
                    items[kept++] = component;
                }
            items.RemoveRange(kept, items.Count - kept);
            holes = 0;
        }
    }
}
