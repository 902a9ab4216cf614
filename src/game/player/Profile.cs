namespace Orvane.SceneFlow;

// Who the player is: name, country, language, clothes and the daily reward.
public static partial class UserData
{
    const int DaysOfWeek = 7, MostWeeks = 10_000;

    public static string GetCurrentName() => Data.Load("key_use_name", "");
    public static void SetCurrentName(string userName) => Data.Save("key_use_name", userName);

    public static string GetCurrentCountryCode() => Data.Load("country_code", "US");
    public static void SetCurrentCountryCode(string countryCode) => Data.Save("country_code", countryCode);

    /// Whether the leaderboards know the name already.
    public static bool IsUpdateNameToServer
    {
        get => Data.Load("key_is_update_name_to_server", false);
        set => Data.Save("key_is_update_name_to_server", value);
    }

    public static string GetCurrentSkinHat() => Data.Load("character_skin_hat", "");
    public static void SetCurrentSkinHat(string id) => Data.Save("character_skin_hat", id);
    public static string GetCurrentSkinShirt() => Data.Load("character_skin_shirt", "");
    public static void SetCurrentSkinShirt(string id) => Data.Save("character_skin_shirt", id);
    public static string GetCurrentSkinSkirt() => Data.Load("character_skin_skirt", "");
    public static void SetCurrentSkinSkirt(string id) => Data.Save("character_skin_skirt", id);
    public static string GetCurrentSkinShoes() => Data.Load("character_skin_shoes", "");
    public static void SetCurrentSkinShoes(string id) => Data.Save("character_skin_shoes", id);

    /// The clothes of the pins on the board.
    public static string GetCurrentSkinPin() => Data.Load("character_skin_pin", "");
    public static void SetCurrentSkinPin(string id) => Data.Save("character_skin_pin", id);

    /// Whether the present outfit belongs to an event.
    public static bool IsCurrentSkinEvent
    {
        get => Data.Load("is_character_skin_event", false);
        set => Data.Save("is_character_skin_event", value);
    }

    /// A skirt with a top, in place of an outfit in one piece.
    public static bool IsChooseSkirt
    {
        get => Data.Load("is_choose_skirt", false);
        set => Data.Save("is_choose_skirt", value);
    }

    /// Both are counted from 1, also in a damaged save.
    public static int GetCurrentWeekDailyReward() => Math.Clamp(Data.Load("week_daily_reward", 1), 1, MostWeeks);
    public static void SetCurrentWeekDailyReward(int value) => Data.Save("week_daily_reward", value);
    public static void NextWeekDailyReward() => SetCurrentWeekDailyReward(GetCurrentWeekDailyReward() + 1);

    public static int GetCurrentDayDailyReward() => Math.Clamp(Data.Load("current_day_daily_reward", 1), 1, DaysOfWeek);
    public static void SetCurrentDayDailyReward(int day) =>
        Data.Save("current_day_daily_reward", Math.Min(day, DaysOfWeek));
    public static void NextDayDailyReward() => SetCurrentDayDailyReward(GetCurrentDayDailyReward() + 1);

    /// The reward at the end of the week.
    public static bool GetIsClaimBigReward() => Data.Load("is_claim_big_daily_reward", false);
    public static void SetIsClaimBigReward(bool isClaimed) => Data.Save("is_claim_big_daily_reward", isClaimed);

    public static string GetCurrentLanguage() => Data.Load("language_code", "");
    public static void SetCurrentLanguage(Language language) => SetCurrentLanguage(language.Code);
    public static void SetCurrentLanguage(string languageCode) => Data.Save("language_code", languageCode);

    /// Speaks the saved language. At the first start that is the one of the device if the game knows it, else the
    /// first one; so it is when the saved one is no longer offered.
    public static void LoadLanguageSetting(bool detectDeviceLanguage)
    {
        var known = LocaleSettings.AvailableLanguages;
        var code = GetCurrentLanguage();
        var language = known.Find(one => one.Code == code)
            ?? (detectDeviceLanguage && code == "" ? known.Find(one => one.Name == Device.LanguageName) : null)
            ?? known[0];
        SetCurrentLanguage(language);
        Locale.CurrentLanguage = language;
    }

    /// Back to the first save file.
    public static void SwitchDefaultProfile() => Data.ChangeProfile(0);
}
