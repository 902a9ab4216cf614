namespace Orvane.SceneFlow;

/// The chests that wait to be opened, of each kind.
static class ChestsToOpen
{
    internal const int Kinds = 3;

    internal static void Add(int kind) => Set(kind, Get(kind) + 1);

    /// Nobody opens them a second time.
    internal static int Take(int kind)
    {
        var count = Get(kind);
        Set(kind, 0);
        return count;
    }

    static int Get(int kind) => kind switch
    {
        0 => UserData.NumChest1Open,
        1 => UserData.NumChest2Open,
        _ => UserData.NumChest3Open,
    };

    static void Set(int kind, int count)
    {
        if (kind == 0) UserData.NumChest1Open = count;
        else if (kind == 1) UserData.NumChest2Open = count;
        else UserData.NumChest3Open = count;
    }
}
