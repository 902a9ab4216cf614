namespace Orvane.UI;

/// A row of a list from which one is chosen. The mark of the chosen one grows from its middle.
public abstract class ChoiceCell<T> : Cell<T> where T : CellModel
{
    const float GrowTime = 0.25f;

    [Designer] Transform objectHightLight;
    [Designer] Button buttonSelect;

    T model;
    Tween _tween;

    protected abstract void Show(T model);
    protected abstract bool IsChosen(T model);
    protected abstract void Choose(T model);

    /// The player has seen what he has chosen.
    protected abstract void WhenMarked(T model);

    protected override void OnCreated() => buttonSelect.OnClick.Add(() =>
    {
        Choose(model);
        GrowMark().OnComplete(() => WhenMarked(model));
    });

    protected override void SetModel(T model)
    {
        this.model = model;
        Show(model);
        GrowMark();
    }

    Tween GrowMark()
    {
        _tween.Stop();
        objectHightLight.SceneObject.SetActive(IsChosen(model));
        if (!objectHightLight.SceneObject.ActiveInHierarchy) return default;
        objectHightLight.LocalScale = objectHightLight.LocalScale with { X = 0 };
        return _tween = Tween.ScaleX(objectHightLight, 1, new(GrowTime) { Unscaled = true });
    }
}
