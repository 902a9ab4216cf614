using Orvane.Apex;
using static System.AttributeTargets;

namespace Orvane;

/// The icon of a class in the designers' tools.
[AttributeUsage(Class)]
public class EditorIconAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

[AttributeUsage(Field)] public class EnumFlagsAttribute : Attribute;

/// The field holds an identifier.
[AttributeUsage(Field)] public class GuidAttribute : Attribute;

/// Offers the names of the classes that inherit from one.
[AttributeUsage(Field, AllowMultiple = true)]
public class NamePickupAttribute(string nameClassInherit) : ViewAttribute
{
    public string NameClassInherit { get; } = nameClassInherit;
}

/// Offers the keys of the screens of one kind.
[AttributeUsage(Field, AllowMultiple = true)] public class PagePickupAttribute : ViewAttribute;
[AttributeUsage(Field, AllowMultiple = true)] public class PopupPickupAttribute : ViewAttribute;
[AttributeUsage(Field, AllowMultiple = true)] public class SheetPickupAttribute : ViewAttribute;
