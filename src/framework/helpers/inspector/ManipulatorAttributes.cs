/*
 * Describes when a member is shown or can be edited, and how its label, colour and indent look.
 * ConditionAttribute holds the member to look at and the value to compare with; its four
 * subclasses add no data, so the reader must tell them apart by type. The mode attributes are bare
 * flags in the same way. Each kind can stand once on a member, but different kinds combine, such
 * as ShowIf with ReadOnly.
 */
using static System.AttributeTargets;

namespace Orvane.Apex;

public enum ColorTarget { Global, Content, Background }

/// Changes when and how a member is shown.
[AttributeUsage(Field | Property | Method)] public abstract class ManipulatorAttribute : ApexAttribute;

/// Depends on another member: on its truth, or on its being equal to a value.
public abstract class ConditionAttribute(string name, object? arg = null) : ManipulatorAttribute
{
    public readonly string name = name;
    /// <summary>
    /// Null both when left out and when passed as null, so the two can't be told apart. A number
    /// keeps its own type in the box: 3 is an int, and Equals between it and 3f is false.
    /// </summary>
    public readonly object? arg = arg;
}

public class ShowIfAttribute(string member, object? comparer = null) : ConditionAttribute(member, comparer);
public class HideIfAttribute(string member, object? comparer = null) : ConditionAttribute(member, comparer);
public class EnableIfAttribute(string member, object? comparer = null) : ConditionAttribute(member, comparer);
public class DisableIfAttribute(string member, object? comparer = null) : ConditionAttribute(member, comparer);

public class DisableInEditorModeAttribute : ManipulatorAttribute;
public class DisableInPauseModeAttribute : ManipulatorAttribute;
public class DisableInPlayModeAttribute : ManipulatorAttribute;
public class HideInEditorModeAttribute : ManipulatorAttribute;
public class HideInPauseModeAttribute : ManipulatorAttribute;
public class HideInPlayModeAttribute : ManipulatorAttribute;
public class HideLabelAttribute : ManipulatorAttribute;
public class ReadOnlyAttribute : ManipulatorAttribute;
/// <summary>
/// Narrows the inherited targets to fields; the same goes for SceneObjectOnlyAttribute.
/// </summary>
[AttributeUsage(Field)] public class AssetOnlyAttribute : ManipulatorAttribute;
[AttributeUsage(Field)] public class SceneObjectOnlyAttribute : ManipulatorAttribute;

public class ColorAttribute(float r, float g, float b, float a) : ManipulatorAttribute
{
    public readonly float r = r, g = g, b = b, a = a;
    /// <summary>
    /// Global unless set, being the enum's zero value.
    /// </summary>
    public ColorTarget Target { get; set; }
}

public class IndentAttribute(int level = 1) : ManipulatorAttribute
{
    public readonly int level = level;
    /// <summary>
    /// On by default, so a plain [Indent] has level 1 and Additive true; write Additive = false to
    /// turn it off.
    /// </summary>
    public bool Additive { get; set; } = true;
}

public class LabelAttribute(string name) : ManipulatorAttribute
{
    public readonly string name = name;
}

public class LabelWidthAttribute(float width) : ManipulatorAttribute
{
    public readonly float width = width;
}
