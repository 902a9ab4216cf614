/*
 * Chooses the control that edits a field, with the settings of that control. Some views are bare
 * flags whose type says it all; others carry texts, sizes, filters or names of members that supply
 * data and callbacks. Constructor arguments are the parts a view can't do without, properties the
 * optional ones. A field can bear each kind once, but the compiler doesn't stop two different
 * views on one field.
 */
using static System.AttributeTargets;

namespace Orvane.Apex;

/// Edits a field in a way of its own. Texts that begin with On or Get name members of the field's class.
[AttributeUsage(Field)] public abstract class ViewAttribute : ApexAttribute;

public class EnumToggleButtonsAttribute : ViewAttribute;
public class InlineEditorAttribute : ViewAttribute;
public class IntervalAttribute : ViewAttribute;
public class NavMeshAreaMaskAttribute : ViewAttribute;
public class SceneSelecterAttribute : ViewAttribute;
public class ShowChildrenOnlyAttribute : ViewAttribute;
public class TagSelecterAttribute : ViewAttribute;
public class ToggleLeftAttribute : ViewAttribute;

public class ArrayAttribute : ViewAttribute
{
    public string OnGUI { get; set; } = "";
    public string GetHeight { get; set; } = "";
    public string GetLabel { get; set; } = "";
    public string OnAdd { get; set; } = "";
    public string OnRemove { get; set; } = "";
    /// <summary>
    /// Null when not given, unlike the callbacks above, so a reader can tell whether reordering was
    /// asked for by a null test.
    /// </summary>
    public string? OnReorder { get; set; }
}

public class ReferenceArrayAttribute : ViewAttribute
{
    public string DropdownTitle { get; set; } = "";
    public bool ArrayNaming { get; set; }
    public string OnGUI { get; set; } = "";
    public string GetHeight { get; set; } = "";
    public string GetLabel { get; set; } = "";
    public string TypeFilter { get; set; } = "";
    /// <summary>
    /// The three change callbacks are null when not given, while the drawing callbacks above are
    /// empty strings; test each kind accordingly.
    /// </summary>
    public string? OnAdd { get; set; }
    public string? OnRemove { get; set; }
    public string? OnReorder { get; set; }
    /// <summary>
    /// Null means that no list was given, which differs from an empty array. Attribute arguments
    /// must be constants, so write typeof expressions in an array.
    /// </summary>
    public Type[]? IncludeTypes { get; set; }
    public Type[]? ExcludeTypes { get; set; }
}

public class ReorderableListAttribute : ViewAttribute
{
    public float HeaderHeight { get; set; } = 20;
    /// <summary>
    /// The three switches start as true, so a bare [ReorderableList] allows dragging, adding and
    /// removing; name one to turn it off.
    /// </summary>
    public bool Draggable { get; set; } = true;
    public bool ShowAddButton { get; set; } = true;
    public bool ShowRemoveButton { get; set; } = true;
    public string OnHeaderGUI { get; set; } = "";
    public string OnElementGUI { get; set; } = "";
    public string OnNoneElementGUI { get; set; } = "";
    public string GetElementHeight { get; set; } = "";
    public string OnAddElement { get; set; } = "";
    public string OnAddDropdownElement { get; set; } = "";
    public string OnRemoveElement { get; set; } = "";
    public string GetElementLabel { get; set; } = "";
}

/// <summary>
/// Settings shared by both enum views. Being abstract, it can't be put on a field itself; a setting
/// added here appears on EnumAttribute and SearchableEnumAttribute alike.
/// </summary>
public abstract class BaseEnumAttribute : ViewAttribute
{
    public string? HideValues { get; set; }
    public bool AllowPaths { get; set; }
    public bool ShowPathAlways { get; set; }
    public string FlagSeparator { get; set; } = ", ";
    /// <summary>
    /// The one switch here that starts as true.
    /// </summary>
    public bool EngineOrder { get; set; } = true;
    public bool ShortcutBits { get; set; }
    public bool UseAsFlags { get; set; }
    public bool ShortNaming { get; set; }
}

public class EnumAttribute : BaseEnumAttribute;

public class SearchableEnumAttribute : BaseEnumAttribute
{
    public float Height { get; set; } = 200;
    public bool ToggleIcons { get; set; }
}

public class AssetSelecterAttribute : ViewAttribute
{
    /// <summary>
    /// Null when no type is given; the reader then has to settle the type in another way.
    /// </summary>
    public Type? AssetType { get; set; }
    public string Path { get; set; } = "Assets";
    public string Pattern { get; set; } = "*";
    /// <summary>
    /// Takes subfolders in as well; TopDirectoryOnly stays in the folder of Path.
    /// </summary>
    public SearchOption Option { get; set; } = SearchOption.AllDirectories;
    public bool Sort { get; set; } = true;
}

public class FilePathAttribute : ViewAttribute
{
    public string Title { get; set; } = "Choose file...";
    public string Directory { get; set; } = "";
    public string Extension { get; set; } = "";
    /// <summary>
    /// False unless set, as in FolderPathAttribute.
    /// </summary>
    public bool RelativePath { get; set; }
}

public class FolderPathAttribute : ViewAttribute
{
    public string Title { get; set; } = "Choose folder...";
    public string Folder { get; set; } = "";
    public string DefaultName { get; set; } = "";
    public bool RelativePath { get; set; }
}

public class ColorPaletteAttribute(string member) : ViewAttribute
{
    public readonly string member = member;
}

public class CustomViewAttribute : ViewAttribute
{
    /// <summary>
    /// All three names are null when not given, so a view may supply just some of them.
    /// </summary>
    public string? OnInitialization { get; set; }
    public string? OnGUI { get; set; }
    public string? GetHeight { get; set; }
}

public class DisplayAsStringAttribute : ViewAttribute
{
    public string? Style { get; set; }
}

public class DropdownReferenceAttribute : ViewAttribute
{
    public bool PopupStyle { get; set; }
}

public class MinMaxSliderAttribute(float min, float max) : ViewAttribute
{
    /// <summary>
    /// Both ends are constants here; SliderAttribute also takes the names of members.
    /// </summary>
    public readonly float min = min, max = max;
}

public class ProgressBarAttribute(string text = "") : ViewAttribute
{
    public readonly string text = text;
    public float Height { get; set; } = 20;
}

/// Each end is a number or the name of the member that holds it.
public class SliderAttribute(object min, object max) : ViewAttribute
{
    /// <summary>
    /// [Slider(0, "maxHealth")] gives minValue 0 with minProperty null, and maxValue 0 with
    /// maxProperty "maxHealth". Check the name before using the number. An argument that is neither
    /// a string nor convertible to a number throws when the attribute is created.
    /// </summary>
    public readonly float minValue = min is string ? 0 : Convert.ToSingle(min);
    public readonly float maxValue = max is string ? 0 : Convert.ToSingle(max);
    public readonly string? minProperty = min as string;
    public readonly string? maxProperty = max as string;
}

public class TogglePropertyAttribute(string boolValue) : ViewAttribute
{
    public readonly string boolValue = boolValue;
    public bool Hide { get; set; }
}

public class ValueDropdownAttribute(string member) : ViewAttribute
{
    /// <summary>
    /// The member's name is kept as name here, but as member in ColorPaletteAttribute, which
    /// matters to code that reads them by reflection.
    /// </summary>
    public readonly string name = member;
}
