namespace Lavafall.Engine;

/// Leads components through their life. Every hook is guarded: a failure is logged with the object's name,
/// and the others go on.
static class Life
{
    /// The object has become active in the hierarchy: create the whole tree, then enable it.
    internal static void Activate(SceneObject root)
    {
        if (root.IsEnding) return;
        CreateTree(root);
        EnableTree(root);
    }

    /// Several trees at once: all are created before the first one is enabled.
    internal static void ActivateAll(Transform[] roots)
    {
        foreach (var root in roots)
            if (root.SceneObject.ActiveSelf) CreateTree(root.SceneObject);
        foreach (var root in roots)
            if (root.SceneObject.ActiveInHierarchy) EnableTree(root.SceneObject);
    }

    static void CreateTree(SceneObject node)
    {
        node.ActiveInHierarchy = true;
        ForEach(node.ComponentList, static component => Create(component));
        ForEach(node.Transform.ChildList, static child =>
        {
            if (child.SceneObject.ActiveSelf && child.Parent!.SceneObject.ActiveInHierarchy) CreateTree(child.SceneObject);
        });
    }

    static void EnableTree(SceneObject node)
    {
        ForEach(node.ComponentList, static component => Enable(component));
        ForEach(node.Transform.ChildList, static child =>
        {
            if (child.SceneObject.ActiveInHierarchy) EnableTree(child.SceneObject);
        });
    }

    /// Hooks may add, move and remove what is being visited: then it begins anew, and a second visit does nothing.
    static void ForEach<T>(List<T> items, Action<T> visit) where T : class
    {
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            visit(item);
            if (i >= items.Count || !ReferenceEquals(items[i], item)) i = -1;
        }
    }

    internal static void Deactivate(SceneObject node)
    {
        if (!node.ActiveInHierarchy) return;
        node.ActiveInHierarchy = false;
        Runtime.Current.Routines.StopAll(node);
        // A hook may have switched it on again.
        ForEach(node.ComponentList, static component =>
        {
            if (!component.SceneObject.ActiveInHierarchy) Disable(component);
        });
        ForEach(node.Transform.ChildList, static child =>
        {
            if (!child.Parent!.SceneObject.ActiveInHierarchy) Deactivate(child.SceneObject);
        });
    }

    internal static void Create(Component component)
    {
        if (component.IsDestroyed || !component.SceneObject.ActiveInHierarchy
            || (component.State & (ComponentState.Created | ComponentState.Ending)) != 0) return;
        component.State |= ComponentState.Created;
        try { component.OnCreated(); }
        catch (Exception failure) { Log.Failure(failure, component, "OnCreated"); }
    }

    internal static void Enable(Component component)
    {
        if (component.IsDestroyed || !component.Enabled || !component.SceneObject.ActiveInHierarchy
            || (component.State & (ComponentState.Created | ComponentState.On | ComponentState.Ending))
            != ComponentState.Created) return;
        component.State |= ComponentState.On | ComponentState.Enabling;
        try { component.OnEnabled(); }
        catch (Exception failure) { Log.Failure(failure, component, "OnEnabled"); }
        component.State &= ~ComponentState.Enabling;

        if ((component.State & ComponentState.On) == 0) return;   // its own hook switched it off again
        if ((component.State & ComponentState.Started) != 0) Runtime.Current.Steps.Join(component);
        else Runtime.Current.Steps.StartSoon(component);
    }

    internal static void Start(Component component)
    {
        if ((component.State & (ComponentState.On | ComponentState.Started)) != ComponentState.On
            || component.SceneObject.IsDoomed) return;
        component.State |= ComponentState.Started;
        try { component.OnStarted(); }
        catch (Exception failure) { Log.Failure(failure, component, "OnStarted"); }
        if ((component.State & ComponentState.On) != 0) Runtime.Current.Steps.Join(component);
    }

    internal static void Disable(Component component)
    {
        if ((component.State & ComponentState.On) == 0) return;
        component.State &= ~ComponentState.On;
        Runtime.Current.Steps.Leave(component);
        component.EndListening(onlyWhileEnabled: true);
        try { component.OnDisabled(); }
        catch (Exception failure) { Log.Failure(failure, component, "OnDisabled"); }
    }

    internal static void Destroy(Component component)
    {
        if (component.IsDestroyed) return;
        component.State |= ComponentState.Ending;
        Runtime.Current.Routines.StopAll(component);
        Finish(component);
        component.IsDestroyed = true;
        component.SceneObject.ComponentList.Remove(component);
    }

    /// Disables the whole tree, then runs its last hooks, then lets everything read as missing.
    internal static void Destroy(SceneObject root)
    {
        if (root.IsDestroyed) return;
        root.IsEnding = true;
        Deactivate(root);
        FinishTree(root);
        Forget(root);
        root.Transform.Unlink();
    }

    /// The last hooks of a tree that is already switched off.
    internal static void FinishTree(SceneObject node)
    {
        node.IsEnding = true;
        ForEach(node.ComponentList, static component => Finish(component));
        ForEach(node.Transform.ChildList, static child => FinishTree(child.SceneObject));
    }

    static void Forget(SceneObject node)
    {
        node.IsDestroyed = true;
        foreach (var component in node.ComponentList) component.IsDestroyed = true;
        foreach (var child in node.Transform.ChildList) Forget(child.SceneObject);
    }

    static void Finish(Component component)
    {
        if ((component.State & (ComponentState.Created | ComponentState.Ended)) != ComponentState.Created) return;
        component.State |= ComponentState.Ending | ComponentState.Ended;
        Disable(component);              // when its object was just being switched off
        component.EndListening(onlyWhileEnabled: false);
        try { component.OnDestroyed(); }
        catch (Exception failure) { Log.Failure(failure, component, "OnDestroyed"); }
    }
}
