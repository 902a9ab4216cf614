namespace Orvane;

/// What designers decide for the whole game.
public class HeartSettings : ScriptableSettings<HeartSettings>
{
    [Designer] bool enableAdministrator;
    [Designer] bool enablePrivacyFirstOpen;
    [Designer] string privacyUrl = "";
    [Designer] LocaleText? privacyTitle, privacyMessage;
    [Designer] string appstoreAppId = "";
    [Designer] string storeAddress = "";
    [Designer] int skAdConversionValue = 63;

    /// Shows the developers' tools. Setting it holds until the game ends.
    public static bool EnableAdministrator
    {
        get => Instance.enableAdministrator;
        set => Instance.enableAdministrator = value;
    }

    /// Shows the privacy notice at the first start.
    public static bool EnablePrivacyFirstOpen => Instance.enablePrivacyFirstOpen;
    public static string PrivacyUrl => Instance.privacyUrl;
    public static string PrivacyTitle => Instance.privacyTitle?.Value ?? "";
    public static string PrivacyMessage => Instance.privacyMessage?.Value ?? "";
    public static string AppstoreAppId => Instance.appstoreAppId;

    /// Where new versions of the game are. Empty: nothing leads there.
    public static string StoreAddress => Instance.storeAddress;
    public static int SkAdConversionValue => Instance.skAdConversionValue;
}
