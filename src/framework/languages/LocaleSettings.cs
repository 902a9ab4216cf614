using System.Linq;

namespace Orvane;

/// The languages that the game offers. The first one is spoken until the player or the system asks for another.
public class LocaleSettings : ScriptableSettings<LocaleSettings>, IFindsMistakes
{
    [Designer] List<Language> availableLanguages = [Language.English];
    [Designer] bool detectDeviceLanguage;

    /// In the order in which players see them.
    public static List<Language> AvailableLanguages => Instance.availableLanguages;

    /// On the first start, speak as the system does when the game can.
    public static bool DetectDeviceLanguage => Instance.detectDeviceLanguage;

    /// The built-in ones and those that designers have added.
    public static List<Language> AllLanguages =>
        [.. Language.BuiltInLanguages, .. AvailableLanguages.FindAll(language => language.Custom)];

    /// The offered languages that have a text at all. Where one has none, that is a single mistake, of these settings.
    internal static IEnumerable<Language> SpokenIn(CheckedContent all) =>
        all.Assets<LocaleSettings>().SelectMany(settings => settings.availableLanguages)
            .Where(language => all.Assets<LocaleText>().Any(text => text.HasLocale(language)));

    IEnumerable<string> IFindsMistakes.FindMistakes(CheckedContent all) =>
        availableLanguages.Except(SpokenIn(all)).Select(language => $"offers {language.Name}, but no text exists in it");
}
