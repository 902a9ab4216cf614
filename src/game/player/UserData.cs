namespace Orvane.SceneFlow;

/// The player's purse, profile and progress, as every feature reads and changes them. They live in the save store.
/// What leaves the purse is told from here. What comes in, the player sees arrive: coins and icons fly to their counters,
/// and these read the purse whenever he sees them again.
/// Balances take any amount, also a negative one; only bombs, shields and kingdom points never fall below 0.
public static partial class UserData
{
    /// The version of the game whose new features the home screen announces.
    public const string CurrentVersionNewFeature = "3.16";

    const string CoinKey = "user_current_coin", StarKey = "user_current_star";
    const string BombKey = "user_current_bomb", ShieldKey = "user_current_shield";
    const string KingdomKey = "user_current_point_kingdom";
    const string RaceKey = "user_current_point_race", RaceShownKey = "user_previous_point_race";

    public static int GetCurrentCoin() => Data.Load(CoinKey, 0);

    public static void AddCoin(int amount) => ChangeCoins(amount, "total_achieved_coin", amount);

    public static void MinusCoin(int amount)
    {
        ChangeCoins(-amount, "total_spent_coin", amount);
        Tell(Channels.coins);
    }

    public static int GetCurrentStarExchange() => Data.Load(StarKey, 0);
    public static void AddStarExchange(int count) => Data.Save(StarKey, GetCurrentStarExchange() + count);
    public static void MinusStarExchange(int count)
    {
        AddStarExchange(-count);
        Tell(Channels.stars);
    }

    public static int GetCurrentBomb() => Data.Load(BombKey, 5);
    public static void AddBomb(int count) => SetBomb(GetCurrentBomb() + count);
    public static void MinusBomb(int count)
    {
        SetBomb(Math.Max(GetCurrentBomb() - count, 0));
        Tell(Channels.bombs);
    }

    public static int GetCurrentShield() => Data.Load(ShieldKey, 1);
    public static void AddShield(int count) => SetShield(GetCurrentShield() + count);
    public static void MinusShield(int count)
    {
        SetShield(Math.Max(GetCurrentShield() - count, 0));
        Tell(Channels.shields);
    }

    public static int GetCurrentPointKingdom() => Data.Load(KingdomKey, 0);
    public static void AddPointKingdom(int count) => Data.Save(KingdomKey, GetCurrentPointKingdom() + count);
    public static void MinusPointKingdom(int count)
    {
        Data.Save(KingdomKey, Math.Max(GetCurrentPointKingdom() - count, 0));
        Tell(Channels.kingdomPoints);
    }

    public static void ResetPointKingdom() => MinusPointKingdom(GetCurrentPointKingdom());

    public static int GetCurrentPointRace() => Data.Load(RaceKey, 0);
    public static void SetCurrentPointRace(int count) => Data.Save(RaceKey, count);

    /// Only counts while the race is on.
    public static void AddCurrentPointRace(int count)
    {
        if (IsInRaceEvent) SetCurrentPointRace(GetCurrentPointRace() + count);
    }

    /// What the race screen showed last.
    public static int GetPreviousPointRace() => Data.Load(RaceShownKey, 0);
    public static void SetPreviousPointRace(int count) => Data.Save(RaceShownKey, count);

    public static void ResetPointRace()
    {
        SetCurrentPointRace(0);
        SetPreviousPointRace(0);
    }

    /// The player's colour in the race.
    public static int ColorOrderRace
    {
        get => Data.Load("color_order_race", 0);
        set => Data.Save("color_order_race", value);
    }

    /// He has been through all levels, and plays the later ones again.
    public static bool IsLoopLevel
    {
        get => Data.Load("is_loop_level", false);
        set => Data.Save("is_loop_level", value);
    }

    /// How far the shown level number is ahead of the level index, since the levels began anew.
    public static int LevelLoopCachePlayed
    {
        get => Data.Load("loop_level_cache_played", 0);
        set => Data.Save("loop_level_cache_played", value);
    }

    static PurseChannels Channels => Content.Asset<PurseChannels>("purse_channels");

    /// When everything that belongs to the purchase is done.
    static void Tell(ScriptableEventNoParam channel) => App.RunOnMainThread(channel.Raise);

    static void ChangeCoins(int change, string totalKey, int total)
    {
        var coins = GetCurrentCoin() + change;
        Data.Save(CoinKey, coins);
        Data.Save(totalKey, Data.Load(totalKey, 0) + total);
        TrackingUtil.SetAllPropertiesForUser();
        TrackingUtil.SetCoinPropertiesForUser(coins);
    }

    static void SetBomb(int count)
    {
        Data.Save(BombKey, count);
        TrackingUtil.SetBombPropertiesForUser(count);
    }

    static void SetShield(int count)
    {
        Data.Save(ShieldKey, count);
        TrackingUtil.SetShieldPropertiesForUser(count);
    }
}
