using Orvane.Monetization;

namespace Orvane.Services;

/// The services that the game uses but that are not part of it. Unless somebody sets another one, each is a stand-in
/// on this computer, and what it is told stands in events.log in the data folder.
public static class OutsideServices
{
    [field: PerGame] public static IProductAnalytics Analytics { get => field ??= new LocalAnalytics(); set; }
    [field: PerGame] public static IAttribution Attribution { get => field ??= new LocalAttribution(); set; }
    [field: PerGame] public static IRemoteValues RemoteValues { get => field ??= new LocalRemoteValues(); set; }
    [field: PerGame] public static IAdNetwork Ads { get => field ??= AdNetworks.Own; set; }

    /// The game's advertisements for itself, for whenever `Ads` has none.
    [field: PerGame] public static IAdNetwork HouseAds { get => field ??= (IAdNetwork)Content.Asset<DataAsset>("house_ads"); set; }
    [field: PerGame] public static INotificationCenter Notifications { get => field ??= new LocalNotifications(); set; }

    /// Nobody to ask on a desktop.
    [field: PerGame] public static INotificationPermission? NotificationPermission { get; set; }
    [field: PerGame] public static IStoreReview Review { get => field ??= new LocalStoreReview(); set; }
    [field: PerGame] public static IPlayerAccount Account { get => field ??= Player; set; }
    [field: PerGame] public static ILeaderboards Leaderboards { get => field ??= Player; set; }
    [field: PerGame] public static IPlayerFiles Files { get => field ??= Player; set; }
    [field: PerGame] public static IGamePlatform Platform { get => field ??= new PlayerKeyPlatform(Player); set; }

    [field: PerGame] static OnlinePlayer Player => field ??= new();
}
