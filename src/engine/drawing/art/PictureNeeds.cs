using System.Collections;
using Lavafall.Engine.Animation;

namespace Lavafall.Engine.Drawing;

/// Finds every picture that a template can show, also through the assets and templates that its fields refer to. Scenes and
/// levels refer to the game's lists of all avatars, stories and so on, and show one of each at most; only popups come with
/// all that is in them, except for large collections, of which each popup asks for what it shows. Likewise their figures
/// wear little of what they could: that comes when they put it on.
sealed class PictureNeeds
{
    static readonly Dictionary<Type, DesignerField[]> fields = [];
    readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    readonly bool isPopup;

    PictureNeeds(object shown, bool isPopup)
    {
        this.isPopup = isPopup;
        Add(shown);
    }

    /// What will be seen.
    internal HashSet<Sprite> Shown { get; } = [];

    /// What figures could wear: they only have to know how it fits.
    internal HashSet<Sprite> Worn { get; } = [];

    internal static PictureNeeds Of(SceneObject template) => new(template, isPopup: template.Transform is UIRect);

    /// Without what it could show besides.
    internal static PictureNeeds OfShown(SceneObject screen) => new(screen, isPopup: false);

    internal static PictureNeeds Of(IEnumerable<Sprite> pictures) => new(pictures, isPopup: false);

    void Add(Transform node)
    {
        if (!seen.Add(node)) return;
        foreach (var component in node.SceneObject.ComponentList) AddFields(component);
        foreach (var child in node.ChildList) Add(child);
    }

    void AddFields(object owner)
    {
        foreach (var field in FieldsOf(owner.GetType()))
            if (field.GetValue(owner) is { } value) Add(value);
    }

    void Add(object value)
    {
        switch (value)
        {
            case Sprite sprite:
                Shown.Add(sprite);
                break;
            case SceneObject node:
                Add(node.Transform);
                break;
            case Component component:
                Add(component.Transform);
                break;
            case DataAsset asset when !isPopup && asset.GetType().Assembly != typeof(DataAsset).Assembly:
                break;
            case SkinDesign skin when !isPopup:
                Worn.UnionWith(skin.Wear);
                break;
            case IDictionary map:
                foreach (var one in map.Values)
                    if (one != null) Add(one);
                break;
            case IEnumerable list:
                foreach (var one in list)
                    if (one != null) Add(one);
                break;
            default:
                if (seen.Add(value)) AddFields(value);
                break;
        }
    }

    /// Numbers and texts have nothing to show.
    static DesignerField[] FieldsOf(Type type)
    {
        if (fields.TryGetValue(type, out var known)) return known;
        return fields[type] = Array.FindAll(DesignerFields.Of(type),
            static field => MayShow(field.Type) && (Collections.ItemOf(field.Type) is not { } item || MayShow(item))
                && !field.IsOnDemand);
    }

    static bool MayShow(Type type) => !type.IsValueType && type != typeof(string);
}
