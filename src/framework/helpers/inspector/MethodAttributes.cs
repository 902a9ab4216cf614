/*
 * Turns methods into editor buttons or into callbacks of the editor. The subclasses of
 * MethodButtonAttribute choose the kind of button, while height, width, style and prefix are
 * attributes of their own beside it. Those four derive straight from ApexAttribute, so a query for
 * MethodButtonAttribute finds the button without its settings. The subclasses of
 * EditorMethodAttribute name the moment of the call by their type.
 */
using static System.AttributeTargets;

namespace Orvane.Apex;

/// A method as a button among the fields.
[AttributeUsage(Method)] public abstract class MethodButtonAttribute : ApexAttribute;
public class ButtonAttribute : MethodButtonAttribute;
public class RepeatButtonAttribute : MethodButtonAttribute;
public class ToggleButtonAttribute : MethodButtonAttribute;

[AttributeUsage(Method)]
public class ButtonHeightAttribute(float height) : ApexAttribute
{
    public readonly float height = height;
}

[AttributeUsage(Method)]
public class ButtonPrefixLabelAttribute(string label) : ApexAttribute
{
    public readonly string label = label;
}

[AttributeUsage(Method)]
public class ButtonStyleAttribute(string name) : ApexAttribute
{
    public readonly string name = name;
}

[AttributeUsage(Method)]
public class ButtonWidthAttribute(float width) : ApexAttribute
{
    public readonly float width = width;
    /// <summary>
    /// Centre is set by hand, because the enum's zero value is Left.
    /// </summary>
    public TextAlignment Alignment { get; set; } = TextAlignment.Center;
}

/// A method that the editor calls by itself.
[AttributeUsage(Method)] public abstract class EditorMethodAttribute : ApexAttribute;
public class OnInspectorInitializeAttribute : EditorMethodAttribute;
public class OnInspectorGUIAttribute : EditorMethodAttribute;
public class OnInspectorDisposeAttribute : EditorMethodAttribute;
/// <summary>
/// DelayCall is false unless set, here and in OnObjectGUIChangedAttribute.
/// </summary>
public class OnObjectChangedAttribute : EditorMethodAttribute { public bool DelayCall { get; set; } }
public class OnObjectGUIChangedAttribute : EditorMethodAttribute { public bool DelayCall { get; set; } }
