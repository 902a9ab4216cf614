/*
 * Makes a template's object tree in two passes that must run in order: `Shape`, then `Fill`.
 * `Shape` walks the nodes, creating objects, components and copies, and queues each component with
 * its node in `fields` and each copy in `copies`. `Fill` works off these queues, so the whole tree
 * stands before the first field is read. Mistakes in the content go to the loader with the
 * object's path, and building goes on.
 */
namespace Lavafall.Engine;

/// Builds the sleeping objects of one template: first all objects and components, then their fields.
sealed class TemplateBuilder(ContentLoader loader, ContentNode root)
{
    readonly List<(Component Component, ContentNode Node)> fields = [];
    /// <summary>
    /// Inner copies are queued before those of an object around them, so their fields are complete
    /// when the outer copy takes them over.
    /// </summary>
    readonly List<(Twins Twins, Transform Copy, Vector3 At)> copies = [];

    /// A template that only serves as a base for others may leave fields open.
    readonly bool isBase = root["base"] is { Truth: true };

    internal SceneObject Shape(string name) => Shape(name, root, null);

    internal void Fill()
    {
        foreach (var (component, node) in fields)
        {
            var owner = $"{ScenePath.Of(component.Transform)}.{component.GetType().Name}";
            new FieldReader(loader, owner, component.SceneObject, isBase).Fill(component, node);
        }
        foreach (var (twins, copy, at) in copies)
        {
            twins.CopyFields();
            // Set after CopyFields, so that nothing copied from the first object can move the copy
            // off its spot.
            copy.LocalPosition = at;
        }
        // Runs last, when all fields have been read and copied. Components inside copies aren't in
        // `fields` and get no call from here.
        foreach (var (component, _) in fields) (component as ITemplateHook)?.AfterTemplateLoaded();
    }

    SceneObject Shape(string name, ContentNode node, Transform? parent)
    {
        var made = new SceneObject(Places.New(node, parent), name);
        // Attached before its keys are read, so that messages can name the full path.
        if (parent != null) made.Transform.AttachAsleep(parent);
        if (node.Kind != NodeKind.Map)
        {
            // Overlay drops a null together with what it removes; one that gets here had nothing
            // below it.
            Tell(made, node, node.Kind == NodeKind.Null ? "there is nothing to remove"
                : $"{node} stands where an object is needed");
            return made;
        }
        ReadKeys(made, node);
        if (node["children"] is { } children)
        {
            if (children.Kind is not (NodeKind.Map or NodeKind.Null))
                Tell(made, children, $"children: {children} stands where an object with their names is needed");
            foreach (var (child, body) in children.Members)
            {
                var first = Shape(child, body, made.Transform);
                if (body["copies"] is { } amount) AddCopies(first, amount);
            }
        }
        return made;
    }

    void ReadKeys(SceneObject made, ContentNode node)
    {
        var keys = new ObjectKeys(made, new(loader, ScenePath.Of(made.Transform), made));
        // `address` and `base` are accepted on the root alone: the reference check covers both.
        foreach (var (key, value) in node.Members)
            if (ContentTypes.IsClassKey(key)) AddComponents(made, key, value);
            else if (keys.Read(key, value) || key is "address" or "base" && ReferenceEquals(node, root)) continue;
            else Tell(made, value, $"an object has no \"{key}\"{NearestName.Hint(key, ObjectKeys.All)}");
        if (node["size"] is { } size) keys.ReadSize(size);         // after the anchors, which decide what it means
    }

    void AddComponents(SceneObject made, string name, ContentNode node)
    {
        var type = ContentTypes.Find(name, out var problem);
        if (type == null || !type.IsSubclassOf(typeof(Component)) || type.IsAssignableTo(typeof(Transform)))
        {
            Tell(made, node, $"{name}: {(type == null ? problem : "is no component that a template can add")}");
            return;
        }
        foreach (var body in node.Kind == NodeKind.List ? node.Items : [node])
        {
            if (body.Kind == NodeKind.Null)
            {
                Tell(made, node, $"there is no {name} to remove");
                continue;
            }
            var component = (Component)Activator.CreateInstance(type)!;
            // Asked before attaching, or the component would find itself. A second widget is
            // reported but still attached.
            if (component is Widget && made.GetComponent<Widget>() is { } first)
                Tell(made, node, $"an object can be only one widget; this is a {first.GetType().Name} already");
            made.Attach(component);
            if (body["enabled"] is { Kind: NodeKind.Truth } enabled) component.Enabled = enabled.Truth;
            else if (body["enabled"] is { } other) Tell(made, other, $"{name}.enabled: {other} is not true or false");
            fields.Add((component, body));
        }
    }

    /// `copies` says how many there are and over which area they are spread.
    void AddCopies(SceneObject first, ContentNode node)
    {
        var amount = new Copies();
        new FieldReader(loader, ScenePath.Of(first.Transform) + ".copies", first).Fill(amount, node);
        if (amount.Count < 1)
        {
            Tell(first, node, $"can't have {amount.Count} copies; take it out, or use \"active\": false");
            return;
        }
        // Taken before the first object moves to its own offset, so that all are placed from the
        // same point.
        var center = first.Transform.LocalPosition;
        // The first object is number 0: a count of 3 makes two copies, at offsets 1 and 2.
        for (var i = 1; i < amount.Count; i++)
        {
            var twins = new Twins();
            var copy = twins.Shape(first).Transform;
            copy.AttachAsleep(first.Transform.Parent!);
            copies.Add((twins, copy, center + amount.Offset(i)));
        }
        first.Transform.LocalPosition = center + amount.Offset(0);
    }

    void Tell(SceneObject made, ContentNode node, string text) => loader.Tell(node, ScenePath.Of(made.Transform), text);
}
