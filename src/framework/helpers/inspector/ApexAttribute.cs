/*
 * Marks classes and members with plain data for editing tools: flags, an order, search texts,
 * names of methods tied to a change. ApexAttribute is the common base, so one reflection query for
 * it also finds its descendants. What an attribute can't do without is a constructor argument kept
 * in a readonly field; the optional rest are settable properties, given as named arguments.
 * AttributeUsage is inherited, so a subclass without one of its own keeps the targets of its base.
 */
using static System.AttributeTargets;

namespace Orvane.Apex;

/// Notes on fields, properties and methods for the tools in which designers edit them: how to show, group and check a
/// value. The running game never reads them.
public abstract class ApexAttribute : Attribute;

[AttributeUsage(Class)] public class ExperimentalAttribute : ApexAttribute;
[AttributeUsage(Class)] public class HideScriptFieldAttribute : ApexAttribute;
[AttributeUsage(Class)] public class SearchableEditorAttribute : ApexAttribute;
[AttributeUsage(Class)] public class ScrollableWindowAttribute : ApexAttribute;
[AttributeUsage(Class)] public abstract class DrawerAttribute : ApexAttribute;
[AttributeUsage(Field | Class)] public class UseDefaultEditor : ApexAttribute;
[AttributeUsage(Property)] public class SerializePropertyAttribute : ApexAttribute;

[AttributeUsage(Field | Method)]
public class OrderAttribute(int order) : ApexAttribute
{
    public readonly int order = order;
}

[AttributeUsage(Field | Class)]
public class SearchContent(string name) : ApexAttribute
{
    public readonly string name = name;
    public string Image { get; set; } = "";
    public string Tooltip { get; set; } = "";
    public bool Hidden { get; set; }
}

[AttributeUsage(Field | Property | Method)]
public class OnGUIChangedAttribute(string method) : ApexAttribute
{
    public readonly string name = method;
}

[AttributeUsage(Field)]
public class OnValueChangedAttribute(string name) : ApexAttribute
{
    public readonly string name = name;
}

/// <summary>
/// With no arguments names is an empty array rather than null, because of params.
/// </summary>
[AttributeUsage(Field)]
public class HideChildrenAttribute(params string[] names) : ApexAttribute
{
    public readonly string[] names = names;
}
