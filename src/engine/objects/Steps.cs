namespace Lavafall.Engine;

/// Calls the steps of all started components, in the order in which they were switched on. Who joins during a walk
/// is called from the next one on: something that restarts itself in its step would never come to an end.
sealed class Steps
{
    readonly StepList frame = new(nameof(Component.EachFrame), c => c.EachFrame(),
        c => c.FrameSlot, (c, slot) => c.FrameSlot = slot);
    readonly StepList fixedStep = new(nameof(Component.EachFixedStep), c => c.EachFixedStep(),
        c => c.FixedSlot, (c, slot) => c.FixedSlot = slot);
    readonly StepList late = new(nameof(Component.EachLateFrame), c => c.EachLateFrame(),
        c => c.LateSlot, (c, slot) => c.LateSlot = slot);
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

    /// Those who have one kind of step, in order. The list may change while it is walked: leaving makes a hole, which
    /// is closed after the walk.
    sealed class StepList(string hook, Action<Component> step, Func<Component, int> slotOf, Action<Component, int> setSlot)
    {
        readonly HookTable hooks = new(hook);
        readonly List<Component?> items = new(1024);
        int holes;

        internal void Add(Component component)
        {
            if (slotOf(component) >= 0 || hooks.Of(component.GetType()) == 0) return;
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

        internal void Run()
        {
            for (int i = 0, count = items.Count; i < count; i++)
                if (items[i] is { } component)
                    try { step(component); }
                    catch (Exception failure) { Log.Failure(failure, component, hook); }
            Tidy();
        }

        void Tidy()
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
