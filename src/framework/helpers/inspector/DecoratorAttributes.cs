/*
 * Describes what is drawn around a field: messages, buttons, lines and spaces above or below it,
 * and labels or buttons on its own line. The two abstract bases split these cases, so a reader can
 * ask for one family at a time. The instances only carry data: constructor arguments fill readonly
 * fields, and property initializers give the defaults that named arguments then replace. How many
 * of a kind a field may bear follows from AllowMultiple, which DecoratorAttribute leaves off and
 * InlineDecoratorAttribute turns on.
 */
using static System.AttributeTargets;

namespace Orvane.Apex;

/// <summary>
/// None is 0 and so the value of a property without an initializer; the attributes below therefore
/// name their default style.
/// </summary>
public enum MessageStyle { None, Info, Warning, Error }
public enum DecoratorSide { Top, Bottom }
public enum InlineDecoratorSide { Left, Right }

/// Something drawn above or below a field. In a format, {name} stands for the field and {type} for the asked type.
[AttributeUsage(Field)] public abstract class DecoratorAttribute : ApexAttribute;

/// <summary>
/// AttributeUsage is repeated to allow several buttons on one field, which the base would refuse at
/// compile time.
/// </summary>
[AttributeUsage(Field, AllowMultiple = true)]
public class FieldButtonAttribute(string name) : DecoratorAttribute
{
    public readonly string name = name;
    /// <summary>
    /// Starts as the method's name. Named arguments are applied after the constructor, so Label =
    /// "Reset" replaces it while name stays.
    /// </summary>
    public string Label { get; set; } = name;
    public float Height { get; set; } = 20;
    public string Style { get; set; } = "@Button";
}

[AttributeUsage(Field, AllowMultiple = true)]
public class GameObjectWithComponentAttribute(Type type) : DecoratorAttribute
{
    public readonly Type type = type;
    /// <summary>
    /// An ordinary string, not an interpolated one: the braces stay in the text until the reader
    /// fills them in.
    /// </summary>
    public string Format { get; set; } = "{name} required {type} component!";
    public MessageStyle Style { get; set; } = MessageStyle.Error;
}

[AttributeUsage(Field, AllowMultiple = true)]
public class HelpBoxAttribute(string text) : DecoratorAttribute
{
    public readonly string text = text;
    public MessageStyle Style { get; set; } = MessageStyle.Info;
    public float Height { get; set; } = 20;
}

[AttributeUsage(Field, AllowMultiple = true)]
public class MessageAttribute(string text) : DecoratorAttribute
{
    public readonly string text = text;
    public float Height { get; set; } = 20;
    public MessageStyle Style { get; set; } = MessageStyle.Info;
    public int FontSize { get; set; } = 11;
    public FontStyle FontStyle { get; set; }
    /// <summary>
    /// Set by hand because the enum's zero value is UpperLeft.
    /// </summary>
    public TextAnchor Alignment { get; set; } = TextAnchor.MiddleLeft;
    public bool RichText { get; set; }
}

public class HorizontalLineAttribute(float width = 1, float r = 0.5f, float g = 0.5f, float b = 0.5f, float a = 1)
    : DecoratorAttribute
{
    /// <summary>
    /// The width argument is the line's thickness and is kept as height. [HorizontalLine(2, 1, 0,
    /// 0)] gives height 2 and opaque red, as a stays 1.
    /// </summary>
    public readonly float height = width, r = r, g = g, b = b, a = a;
    public float Space { get; set; }
}

public class NotEmptyAttribute : DecoratorAttribute
{
    /// <summary>
    /// Knows {name} alone, since no type is asked for here.
    /// </summary>
    public string Format { get; set; } = "{name} cannot be empty!";
    public float Height { get; set; } = 22;
    public MessageStyle Style { get; set; } = MessageStyle.Error;
}

public class NotNullAttribute : DecoratorAttribute
{
    public string Format { get; set; } = "{name} cannot be null!";
    public float Height { get; set; } = 22;
    public MessageStyle Style { get; set; } = MessageStyle.Error;
}

public class ObjectPreviewAttribute : DecoratorAttribute
{
    public float Height { get; set; } = 150;
}

public class PropertySpaceAttribute(float space = 8) : DecoratorAttribute
{
    /// <summary>
    /// Bare [PropertySpace] gives 8.
    /// </summary>
    public readonly float space = space;
}

public class RectangleSpaceAttribute(string name) : DecoratorAttribute
{
    public readonly string name = name;
    public float Height { get; set; } = 30;
    public string GetHeightCallback { get; set; } = "";
}

public class TitleAttribute(string text) : DecoratorAttribute
{
    public readonly string text = text;
    public bool DrawSeparator { get; set; }
    public int FontSize { get; set; } = 12;
    public float VerticalSpace { get; set; } = 8;
    public string Style { get; set; } = "";
    public TextAnchor Anchor { get; set; } = TextAnchor.MiddleLeft;
}

/// Something drawn on the field's own line.
[AttributeUsage(Field, AllowMultiple = true)] public abstract class InlineDecoratorAttribute : ApexAttribute;

public class InlineButtonAttribute(string method) : InlineDecoratorAttribute
{
    public readonly string name = method;
    /// <summary>
    /// Starts as the method's name, like the label of FieldButtonAttribute.
    /// </summary>
    public string Label { get; set; } = method;
    public float Width { get; set; }
    public string Style { get; set; } = "@Button";
    /// <summary>
    /// Needs its initializer: the enum's zero value is Left.
    /// </summary>
    public InlineDecoratorSide Side { get; set; } = InlineDecoratorSide.Right;
}

public class PrefixAttribute(string label) : InlineDecoratorAttribute
{
    public readonly string label = label;
    public string Style { get; set; } = "Label";
    public bool BeforeField { get; set; }
}

/// <summary>
/// Replaces the inherited usage, and as AllowMultiple is off unless stated, a field takes one
/// suffix but several prefixes or inline buttons.
/// </summary>
[AttributeUsage(Field)]
public class SuffixAttribute(string label) : InlineDecoratorAttribute
{
    public readonly string label = label;
    public string Style { get; set; } = "Label";
    public TextAnchor Alignment { get; set; } = TextAnchor.MiddleCenter;
    public bool Mute { get; set; }
}
