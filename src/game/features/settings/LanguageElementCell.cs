namespace Orvane.SceneFlow;

/// A language that the player may choose.
public sealed class LanguageElementCellModel(
    Language language, string name, Func<Language, bool> isSelected, Action<Language> select, Action hide) : CellModel
{
    public Language Lang => language;
    public string Name => name;
    public Func<Language, bool> IsSelected => isSelected;
    public Action<Language> OnSelectAction => select;

    /// Called when the mark of the chosen row has grown.
    public Action OnHideLanuageaAction => hide;
}

/// A row in the list of languages.
public class LanguageElementCell : ChoiceCell<LanguageElementCellModel>
{
    [Designer] Text textName;

    protected override void Show(LanguageElementCellModel model) => textName.Value = model.Name;
    protected override bool IsChosen(LanguageElementCellModel model) => model.IsSelected(model.Lang);
    protected override void Choose(LanguageElementCellModel model) => model.OnSelectAction(model.Lang);
    protected override void WhenMarked(LanguageElementCellModel model) => model.OnHideLanuageaAction();
}
