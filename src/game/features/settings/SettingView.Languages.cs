using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Orvane.UI;

// The list of languages unfolds below its button. A tap on a row changes the whole game at once and folds the list up.
public partial class SettingView : IRecyclerViewCellProvider, IRecyclerViewDataProvider
{
    const float FoldedHeight = 74, UnfoldedHeight = 460, FoldTime = 0.5f, ArrowTime = 0.3f;

    [Designer] GameObjectPool languageElementPool;
    [Designer] UIRect languagePopup;
    [Designer] Button buttonSelectLanguage;
    [Designer] UIRect arrow;
    [Designer] Text textNameLanguageSelected;

    /// The offered languages in their order, each by its own name.
    [Designer] readonly LanguageName[] langData;

    readonly List<LanguageElementCellModel> _datas = [];
    readonly List<Tween> foldTweens = [];
    RecyclerView _recyclerView;
    bool isUnfolded;

    void BuildLanguages()
    {
        _recyclerView = languagePopup.SceneObject.GetComponentInChildren<RecyclerView>(includeInactive: true)!;
        foreach (var language in langData)
            _datas.Add(new(language, IsElementSelected, OnButtonElementClicked, InternalHideSelectLanguage));
        (_recyclerView.CellProvider, _recyclerView.DataProvider, _recyclerView.DataCount) = (this, this, _datas.Count);
        buttonSelectLanguage.OnClick.Add(OnButtonSelectLanguagePressed);
        languagePopup.SceneObject.SetActive(false);
        ShowLanguage();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        CommonUtil.StopAllTweens(foldTweens);
        languageElementPool.CleanPool();
    }

    public void OnButtonSelectLanguagePressed()
    {
        if (isUnfolded) InternalHideSelectLanguage();
        else InternalShowSelectLanguage();
    }

    public void InternalShowSelectLanguage()
    {
        var isFirst = !languagePopup.SceneObject.ActiveSelf;
        languagePopup.SceneObject.SetActive(true);
        if (isFirst) languagePopup.SizeDelta = languagePopup.SizeDelta with { Y = FoldedHeight };
        Fold(isOut: true);
        _recyclerView.Reload();
    }

    public void InternalHideSelectLanguage() =>
        Fold(isOut: false).OnComplete(() => languagePopup.SceneObject.SetActive(false));

    Tween Fold(bool isOut)
    {
        isUnfolded = isOut;
        CommonUtil.StopAllTweens(foldTweens);
        foldTweens.Clear();
        foldTweens.Add(Tween.LocalRotation(arrow, new(0, 0, isOut ? 90 : 0), new(ArrowTime)));
        var unfolding = Tween.SizeDelta(languagePopup,
            languagePopup.SizeDelta with { Y = isOut ? UnfoldedHeight : FoldedHeight }, new(FoldTime));
        foldTweens.Add(unfolding);
        return unfolding;
    }

    public void OnButtonElementClicked(Language lang)
    {
        Locale.CurrentLanguage = lang;
        _recyclerView.RefreshData();
        ShowLanguage();
        Data.TrySaveAll();
    }

    public bool IsElementSelected(Language lang) => Locale.CurrentLanguage?.Code == lang.Code;

    void ShowLanguage() =>
        textNameLanguageSelected.Value = _datas.Find(one => IsElementSelected(one.Lang))?.Name ?? "";

    SceneObject IRecyclerViewCellProvider.GetCell(int dataIndex) => languageElementPool.Request();
    void IRecyclerViewCellProvider.ReleaseCell(SceneObject cell) => languageElementPool.Return(cell);

    void IRecyclerViewDataProvider.SetupCell(int dataIndex, SceneObject cell) =>
        cell.GetComponent<LanguageElementCell>()!.Setup(_datas[dataIndex]);
}
