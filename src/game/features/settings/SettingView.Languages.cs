namespace Orvane.UI;

// The list of languages. A tap on a row changes the whole game at once and folds the list up.
public partial class SettingView
{
    [Designer] FoldingList languages;
    [Designer] Text textNameLanguageSelected;

    /// In each language its own name.
    [Designer] LocaleText langData;

    void BuildLanguages()
    {
        languages.Fill(LocaleSettings.AvailableLanguages.ConvertAll(language => new LanguageElementCellModel(
            language, NameOf(language), IsElementSelected, OnButtonElementClicked, languages.FoldUp)));
        ShowLanguage();
    }

    public void OnButtonElementClicked(Language lang)
    {
        Locale.CurrentLanguage = lang;
        languages.RefreshData();
        ShowLanguage();
    }

    public bool IsElementSelected(Language lang) => Locale.CurrentLanguage?.Code == lang.Code;

    void ShowLanguage() => textNameLanguageSelected.Value = langData.Value ?? "";

    string NameOf(Language language) => langData.TryGetLocaleValue(language, out var name) ? name ?? "" : language.Name;
}
