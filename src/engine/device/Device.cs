using System.Globalization;
using System.Runtime.InteropServices;
using SDL;

namespace Lavafall.Engine;

/// What the game knows about itself and the machine it runs on.
public static class Device
{
    /// Raised on the main thread when a link to the game is opened while it runs.
    public static event Action<string>? LinkArrived;

    public static string ApplicationId => Runtime.Current.Options.ApplicationId;
    public static string ApplicationVersion => Runtime.Current.Options.ApplicationVersion;

    /// The link with which the game was started; empty without one.
    public static string LaunchLink => Runtime.Current.Options.LaunchLink;

    public static string Model => RuntimeInformation.OSDescription;

    /// The English name of the player's language, such as "Vietnamese"; "English" when the system does not tell.
    public static string LanguageName
    {
        get
        {
            var language = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;
            return language == "iv" ? "English" : CultureInfo.GetCultureInfo(language).EnglishName;
        }
    }

    /// Two letters, such as "VN"; empty when the system does not tell.
    public static string RegionCode
    {
        get
        {
            var culture = CultureInfo.CurrentCulture;
            if (culture.IsNeutralCulture || culture.Name == "") return "";
            var region = new RegionInfo(culture.Name).TwoLetterISORegionName;
            return region.Length == 2 ? region : "";         // Latin America is "419"
        }
    }

    /// Opens a link in the program that the player uses for it. A game without a window only logs it.
    public static void OpenLink(string link)
    {
        // Links may come from outside; the path of a program must not be started as one.
        if (!Uri.TryCreate(link, UriKind.Absolute, out var address) || address.IsFile)
            Log.Error($"\"{link}\" is no link that can be opened.");
        else if (Runtime.Current.Options.Picture != PictureMode.Window)
            Log.Info($"Opened link: {link}");
        else if (!SDL3.SDL_OpenURL(link))
            Log.Warning($"The link {link} could not be opened: {SDL3.SDL_GetError()}");
    }

    /// From any thread: the link is told in the next frame, or when nobody holds the game any more.
    internal static void ReceiveLink(string link) => Runtime.Current.RunOnMainThread(() => Tell(link).Forget());

    static async Task Tell(string link)
    {
        if (Standstill.IsOn) await Frames.Until(static () => !Standstill.IsOn);
        Listeners.Call(LinkArrived, link);
    }
}
