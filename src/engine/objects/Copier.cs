using System.Collections;

namespace Lavafall.Engine;

/// Copies objects with all their components. Both templates and living objects are copied by this one rule:
/// a copy gets the current values of the designers' fields, and references inside the original point into the copy.
static class Copier
{
    [ThreadStatic] static Dictionary<EngineObject, EngineObject>? twins;

    internal static SceneObject Copy(SceneObject original, Transform? parent)
    {
        var copy = Twin(original);
        copy.Name = original.Name + "(Clone)";
        Enter(copy, parent);
        return copy;
    }

    /// The children of a scene's template become the scene's roots: all are made before the first one wakes.
    internal static void CopyChildren(SceneObject template, Scene scene)
    {
        var copy = Twin(template);
        var roots = copy.Transform.ChildList.ToArray();
        foreach (var root in roots)
        {
            root.Unlink();
            scene.Adopt(root.SceneObject);
        }
        Life.ActivateAll(roots);
    }

    static void Enter(SceneObject copy, Transform? parent)
    {
        if (parent != null)
        {
            copy.Transform.AttachAsleep(parent);
            copy.Transform.SetScene(parent.SceneObject.Scene);
            if (copy.ActiveSelf && parent.SceneObject.ActiveInHierarchy) Life.Activate(copy);
            return;
        }
        Runtime.Current.Scenes.Active.Adopt(copy);
        if (copy.ActiveSelf) Life.Activate(copy);
    }

    /// A sleeping copy of the whole tree.
    static SceneObject Twin(SceneObject original)
    {
        var map = twins ?? [];
        twins = null;                 // a field hook may copy something itself
        var copy = Shape(original, map);
        foreach (var (from, to) in map)
            if (from is Component component)
                CopyFields(component, (Component)to, map);
        map.Clear();
        twins = map;
        return copy;
    }

    static SceneObject Shape(SceneObject original, Dictionary<EngineObject, EngineObject> map)
    {
        var place = (Transform)Activator.CreateInstance(original.Transform.GetType())!;
        var copy = new SceneObject(place, original.Name) { Tag = original.Tag, Layer = original.Layer };
        copy.SetActiveWhileAsleep(original.ActiveSelf);
        map[original] = copy;
        map[original.Transform] = place;
        for (var i = 1; i < original.ComponentList.Count; i++)
        {
            var from = original.ComponentList[i];
            var to = (Component)Activator.CreateInstance(from.GetType())!;
            copy.Attach(to);
            to.Enabled = from.Enabled;
            map[from] = to;
        }
        foreach (var child in original.Transform.ChildList)
            Shape(child.SceneObject, map).Transform.AttachAsleep(place);
        return copy;
    }

    static void CopyFields(Component from, Component to, Dictionary<EngineObject, EngineObject> map)
    {
        if (from is Transform place) ((Transform)to).CopyPlace(place);
        CopyFields((object)from, to, map);
    }

    static void CopyFields(object from, object to, Dictionary<EngineObject, EngineObject> map)
    {
        var hooks = from as IFieldHooks;
        hooks?.BeforeFieldsSaved();
        foreach (var field in DesignerFields.Of(from.GetType()))
            field.SetValue(to, CopyValue(field.GetValue(from), map));
        (to as IFieldHooks)?.AfterFieldsLoaded();
    }

    static object? CopyValue(object? value, Dictionary<EngineObject, EngineObject> map)
    {
        switch (value)
        {
            case null or string or ValueType or Delegate or DataAsset or Type:
                return value;
            case EngineObject target:
                return map.GetValueOrDefault(target, target);
            case ICopiedBySelf self:
                return self.CopyWith(target => map.GetValueOrDefault(target, target));
            case Array array:
                var items = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsPrimitive)
                    for (var i = 0; i < items.Length; i++) items.SetValue(CopyValue(array.GetValue(i), map), i);
                return items;
            case IList list:
                var copy = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (var item in list) copy.Add(CopyValue(item, map));
                if (DesignerFields.Of(list.GetType()).Length > 0) CopyFields(list, copy, map);
                return copy;
            default:
                var record = Activator.CreateInstance(value.GetType(), nonPublic: true)!;
                CopyFields(value, record, map);
                return record;
        }
    }
}

/// A value in a designers' field that knows how to copy itself: bound calls, for example.
interface ICopiedBySelf
{
    object CopyWith(Func<EngineObject, EngineObject> twin);
}
