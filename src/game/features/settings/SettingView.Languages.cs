namespace Orvane.UI;

// The list of languages. A tap on a row changes the whole game at once and folds the list up.
public partial class SettingView
{
    [Designer] FoldingList languages;
    [Designer] Text textNameLanguageSelected;

    /// The offered languages in their order, each by its own name.
    [Designer] readonly LanguageName[] langData;

    void BuildLanguages()
    {
        languages.Fill(Array.ConvertAll(langData, language =>
            new LanguageElementCellModel(language, IsElementSelected, OnButtonElementClicked, languages.FoldUp)));
        ShowLanguage();
    }

    public void OnButtonElementClicked(Language lang)
    {
        Locale.CurrentLanguage = lang;
        languages.RefreshData();
        ShowLanguage();
    }

    public bool IsElementSelected(Language lang) => Locale.CurrentLanguage?.Code == lang.Code;

    void ShowLanguage() =>
        textNameLanguageSelected.Value = Array.Find(langData, one => IsElementSelected(one.Language)).Name;
}
