using Lavafall.Engine;
using Orvane.UI;

namespace Orvane.SceneFlow;

/// A language that the player may choose.
public readonly record struct LanguageName
{
    [Designer] readonly string code;
    [Designer] readonly LocaleText name;

    public Language Language => Language.Parse(code);
    public string Name => name.Value ?? "";
}

public sealed class LanguageElementCellModel(
    LanguageName language, Func<Language, bool> isSelected, Action<Language> select, Action hide) : CellModel
{
    public Language Lang { get; } = language.Language;
    public string Name => language.Name;
    public Func<Language, bool> IsSelected => isSelected;
    public Action<Language> OnSelectAction => select;

    /// Called when the mark of the chosen row has grown.
    public Action OnHideLanuageaAction => hide;
}

/// A row in the list of languages. The mark of the chosen one grows from its middle.
public class LanguageElementCell : Cell<LanguageElementCellModel>
{
    const float GrowTime = 0.25f;

    [Designer] Text textName;
    [Designer] Transform objectHightLight;
    [Designer] Button buttonSelect;

    LanguageElementCellModel model;
    Tween _tween;

    protected override void WhenCreated() => buttonSelect.OnClick.Add(() =>
    {
        model.OnSelectAction(model.Lang);
        GrowMark().OnComplete(model.OnHideLanuageaAction);
    });

    protected override void SetModel(LanguageElementCellModel model)
    {
        this.model = model;
        textName.Value = model.Name;
        GrowMark();
    }

    Tween GrowMark()
    {
        _tween.Stop();
        objectHightLight.SceneObject.SetActive(model.IsSelected(model.Lang));
        if (!objectHightLight.SceneObject.ActiveInHierarchy) return default;
        objectHightLight.LocalScale = objectHightLight.LocalScale with { X = 0 };
        return _tween = Tween.ScaleX(objectHightLight, 1, new(GrowTime));
    }
}
