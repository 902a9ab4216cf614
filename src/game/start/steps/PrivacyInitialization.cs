namespace Orvane.SceneFlow;

/// Tells a new player what the game notes about him, before anything is noted. The game's time stands still until he
/// has answered.
public class PrivacyInitialization : Initialize
{
    const string AgreedKey = "user_agree_privacy";
    [PerGame] static IDisposable? stillness;

    public override void Init()
    {
        if (HeartSettings.EnablePrivacyFirstOpen && !Data.Load(AgreedKey, false)) ShowPrivacy();
        else RequestAuthorizationTracking();
    }

    /// Who could answer the notice.
    static bool IsAnybodyThere => GameStart.Level == null && Runtime.Current.Options.Picture != PictureMode.None;

    public static void ShowPrivacy()
    {
        if (!IsAnybodyThere) return;
        var more = HeartSettings.PrivacyUrl == "" ? "" : Text("text_privacy");
        NativePopup.ShowNeutral(HeartSettings.PrivacyTitle, Notice(), Text("text_continue"), more,
            "", Accept, ReadMore, window: "privacy_notice");
        stillness ??= Standstill.Begin();
    }

    /// What this installation really keeps and sends.
    static string Notice()
    {
        var server = ServiceSettings.Text("online_address").Trim();
        var host = Uri.TryCreate(server, UriKind.Absolute, out var address) ? address.Host : server;
        return HeartSettings.PrivacyMessage.Format(
            server == "" ? Text("text_privacy_here") : Text("text_privacy_server").Format(host),
            Text(ServiceSettings.Text("realtime_endpoint") == "" ? "text_privacy_silent" : "text_privacy_reports"));
    }

    static string Text(string name) => Content.Asset<LocaleText>(name).Value!;

    static void Accept()
    {
        stillness?.Dispose();
        stillness = null;
        Data.Save(AgreedKey, true);
        RequestAuthorizationTracking();
    }

    /// The notice comes back at once: the page may open behind the game, or not at all.
    static void ReadMore()
    {
        ShowPrivacy();
        Device.OpenLink(HeartSettings.PrivacyUrl);
    }

    public static void RequestAuthorizationTracking()
    {
        AppTracking.StartTrackingAdjust();
        TrackingUtil.TrackingAppOpen();
        if (IsAnybodyThere) TrackingConsent.Give();
    }
}
