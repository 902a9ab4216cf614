namespace Orvane.SceneFlow;

public sealed class CountryElementCellModel(
    CountryData country, Func<string, bool> isSelected, Action<CountryData> select, Action hide) : CellModel
{
    public CountryData CountryData => country;

    /// By the country's code.
    public Func<string, bool> IsSelected => isSelected;
    public Action<CountryData> OnClickedAction => select;

    /// Called when the mark of the chosen row has grown.
    public Action OnHideSelectCountryAction => hide;
}

/// A row in the list of countries.
public class CountryElementCell : ChoiceCell<CountryElementCellModel>
{
    [Designer] Image imageIcon;
    [Designer] Text textName;

    protected override void Show(CountryElementCellModel model) =>
        (imageIcon.Sprite, textName.Value) = (model.CountryData.icon, model.CountryData.name);

    protected override bool IsChosen(CountryElementCellModel model) => model.IsSelected($"{model.CountryData.code}");
    protected override void Choose(CountryElementCellModel model) => model.OnClickedAction(model.CountryData);
    protected override void WhenMarked(CountryElementCellModel model) => model.OnHideSelectCountryAction();
}
