namespace Lavafall.Engine;

/// A field that templates set. If it is not nullable, a template or the default wiring must set it.
[AttributeUsage(AttributeTargets.Field)]
public sealed class DesignerAttribute : Attribute
{
    /// Few who come near it see it: its pictures are unpacked when they are shown, not with all that could lead there.
    public bool OnDemand { get; init; }

    /// The fields of this part, which several classes have in common, stand among their own in templates.
    public bool Inline { get; init; }
}

/// For components, data assets and nested records that keep their fields in another form while they play.
public interface IFieldHooks
{
    /// All designers' fields are set; nothing has been created yet.
    void AfterFieldsLoaded();

    /// The fields are about to be read, to be copied or saved.
    void BeforeFieldsSaved() { }
}

/// For components that arrange a template before anybody has asked for its pictures.
public interface ITemplateHook
{
    /// All that is in the template has its fields; nothing has been created yet. Copies of it don't come here again.
    void AfterTemplateLoaded();
}
