/*
 * Copies a tree of engine objects in two passes. Shape builds the sleeping objects and records
 * each original with its twin; the parameterless CopyFields then goes through the recorded pairs
 * and fills their fields. A reference can thus be turned to a twin that was made later than its
 * holder. Both passes share twinOf and components, so Shape must be finished for the whole tree
 * first, and Clear forgets one copy before the next.
 */
using System.Collections;
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// One copy being made: first the shape of the tree, then the fields, when everybody's twin is known.
sealed class Twins
{
    readonly Dictionary<EngineObject, EngineObject> twinOf = [];
    readonly List<(Component From, Component To)> components = [];

    internal void Clear()
    {
        twinOf.Clear();
        components.Clear();
    }

    /// A sleeping copy of the tree, with empty components.
    internal SceneObject Shape(SceneObject original)
    {
        var copy = new SceneObject((Transform)New(original.Transform), original.Name)
        {
            Tag = original.Tag,
            Layer = original.Layer,
        };
        copy.SetActiveWhileAsleep(original.ActiveSelf);
        twinOf[original] = copy;
        Remember(original.Transform, copy.Transform);
        // Starts at 1, as the transform was already made and remembered above.
        for (var i = 1; i < original.ComponentList.Count; i++)
        {
            var from = original.ComponentList[i];
            var to = (Component)New(from);
            copy.Attach(to);
            to.Enabled = from.Enabled;
            Remember(from, to);
        }
        foreach (var child in original.Transform.ChildList)
            Shape(child.SceneObject).Transform.AttachAsleep(copy.Transform);
        return copy;
    }

    internal void CopyFields()
    {
        foreach (var (from, to) in components)
        {
            if (from is Transform place) ((Transform)to).CopyPlace(place);
            CopyFields(from, to);
        }
    }

    void Remember(Component from, Component to)
    {
        twinOf[from] = to;
        components.Add((from, to));
    }

    /// <summary>
    /// A target outside the copied tree has no twin and comes back itself, so original and copy
    /// both point at it.
    /// </summary>
    EngineObject Find(EngineObject target) => twinOf.GetValueOrDefault(target, target);

    internal void CopyFields(object from, object to)
    {
        (from as IFieldHooks)?.BeforeFieldsSaved();
        foreach (var field in DesignerFields.Of(from.GetType()))
        {
            var value = field.GetValue(from);
            field.SetValue(to, field.IsPlain ? value : CopyValue(value));
        }
        (to as IFieldHooks)?.AfterFieldsLoaded();
    }

    object? CopyValue(object? value)
    {
        switch (value)
        {
            // Shared, not copied. A string has to be caught here, or it would reach the collection
            // branches as a sequence of characters.
            case null or string or Delegate or DataAsset or Type or Sprite:
                return value;
            case EngineObject target:
                return Find(target);
            case ICopiedBySelf self:
                return self.CopyWith(Find);
        }
        var type = value.GetType();
        if (DesignerFields.Of(type).Length > 0)
        {
            // A struct comes back boxed, so its fields are set inside that box, which is then
            // returned.
            var record = New(value);
            CopyFields(value, record);
            return record;
        }
        // Must come before the IList case: arrays are ILists too, but of fixed size, so Add would
        // throw.
        if (value is Array array) return CopyArray(array);
        if (value is IDictionary map) return CopyMap(map);
        if (value is IList list) return CopyList(list);
        if (Collections.ItemOf(type) is { } item) return CopyItems(type, item, (IEnumerable)value);
        return value;                 // something opaque, such as a picture: shared
    }

    object CopyMap(IDictionary map)
    {
        var copy = (IDictionary)New(map);
        // Keys are copied as well, so an entry keyed by a component of the tree is found under its
        // twin.
        foreach (DictionaryEntry pair in map) copy.Add(CopyValue(pair.Key)!, CopyValue(pair.Value));
        return copy;
    }

    object CopyArray(Array array)
    {
        // The clone still holds the original elements; unless they are plain, each is then
        // replaced by its copy.
        var copy = (Array)array.Clone();
        if (!DesignerField.IsPlainType(array.GetType().GetElementType()!))
            for (var i = 0; i < copy.Length; i++) copy.SetValue(CopyValue(array.GetValue(i)), i);
        return copy;
    }

    object CopyList(IList list)
    {
        var copy = (IList)New(list);
        for (var i = 0; i < list.Count; i++) copy.Add(CopyValue(list[i]));
        return copy;
    }

    object CopyItems(Type type, Type item, IEnumerable items)
    {
        var copies = new ArrayList();
        foreach (var one in items) copies.Add(CopyValue(one));
        return Collections.Make(type, copies.ToArray(item));
    }

    /// <summary>
    /// Needs a parameterless constructor, which may be private; a class without one throws here.
    /// </summary>
    static object New(object like) => Activator.CreateInstance(like.GetType(), nonPublic: true)!;
}

/// A value in a designers' field that knows how to copy itself: bound calls, for example.
interface ICopiedBySelf
{
    object CopyWith(Func<EngineObject, EngineObject> twin);
}
