using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// Tells the components on a collider's object what it has touched in the last step. Both sides are told, whatever
/// the first one does to the second, and components that are switched off too; what is destroyed hears nothing.
static class ContactMessages
{
    /// In the order of `ContactHook`.
    static readonly HookTable hooks = new(
        nameof(Component.OnTriggerEnter), nameof(Component.OnTriggerStay), nameof(Component.OnTriggerExit),
        nameof(Component.OnContactEnter), nameof(Component.OnContactStay), nameof(Component.OnContactExit));

    internal static ContactHook HooksOf(Type type) => (ContactHook)hooks.Of(type);

    internal static void Tell(ReadOnlySpan<ContactReport> reports)
    {
        foreach (ref readonly var report in reports)
        {
            // Only moving apart is an exit; what was switched off, destroyed or put on another layer just goes.
            if (report is { Phase: ContactPhase.Exit, MovedApart: false }) continue;
            var hook = HookOf(report);
            var a = (Collider)report.A.Owner!;
            var b = (Collider)report.B.Owner!;
            if ((a.SceneObject.ContactHooks & hook) != 0) Tell(a, b, hook, report, report.RelativeVelocity);
            if ((b.SceneObject.ContactHooks & hook) != 0) Tell(b, a, hook, report, -report.RelativeVelocity);
        }
    }

    static ContactHook HookOf(in ContactReport report) => (report.Phase, report.IsTrigger) switch
    {
        (ContactPhase.Enter, true) => ContactHook.TriggerEnter,
        (ContactPhase.Stay, true) => ContactHook.TriggerStay,
        (ContactPhase.Exit, true) => ContactHook.TriggerExit,
        (ContactPhase.Enter, false) => ContactHook.ContactEnter,
        (ContactPhase.Stay, false) => ContactHook.ContactStay,
        _ => ContactHook.ContactExit,
    };

    static void Tell(Collider one, Collider other, ContactHook hook, in ContactReport report, Vector2 velocity)
    {
        var contact = new Contact(other, report.PointCount, report.Point0, report.Point1, velocity);
        var components = one.SceneObject.ComponentList;
        for (var i = 0; i < components.Count && !one.IsDestroyed; i++)
        {
            var component = components[i];
            if ((component.State & ComponentState.Created) == 0 || (HooksOf(component.GetType()) & hook) == 0) continue;
            Life.Start(component);       // when it was made in this frame, its start is still due
            try { Call(component, hook, contact); }
            catch (Exception failure) { Log.Failure(failure, component, hook.ToString()); }
        }
    }

    static void Call(Component component, ContactHook hook, in Contact contact)
    {
        switch (hook)
        {
            case ContactHook.TriggerEnter: component.OnTriggerEnter(contact.Collider); break;
            case ContactHook.TriggerStay: component.OnTriggerStay(contact.Collider); break;
            case ContactHook.TriggerExit: component.OnTriggerExit(contact.Collider); break;
            case ContactHook.ContactEnter: component.OnContactEnter(contact); break;
            case ContactHook.ContactStay: component.OnContactStay(contact); break;
            case ContactHook.ContactExit: component.OnContactExit(contact); break;
        }
    }
}

[Flags]
enum ContactHook : byte
{
    None = 0,
    TriggerEnter = 1,
    TriggerStay = 2,
    TriggerExit = 4,
    ContactEnter = 8,
    ContactStay = 16,
    ContactExit = 32,
}
