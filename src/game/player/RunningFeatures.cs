namespace Orvane.SceneFlow;

// What the features tell each other during one run of the game. None of it is saved.
public static partial class UserData
{
    /// The race event is on and the player takes part.
    [PerGame] public static bool IsInRaceEvent;

    /// A level of the chess tower is being played.
    [field: PerGame] public static bool IsChessModeOpen { get; set; }

    /// The album that the player has opened.
    [field: PerGame] public static string? IdCardAlbumSelect { get; set; }
    [field: PerGame] public static string? IdChestOpen { get; set; }

    /// 1 for the kind of card chest that is being opened.
    [field: PerGame] public static int NumChest1Open { get; set; }
    [field: PerGame] public static int NumChest2Open { get; set; }
    [field: PerGame] public static int NumChest3Open { get; set; }

    /// For the statistics of a level.
    public static string FeatureActive => (IsChessModeOpen, IsInRaceEvent) switch
    {
        (true, true) => "race,lost_treasure",
        (true, false) => "lost_treasure",
        (false, true) => "race",
        _ => "null",
    };
}
