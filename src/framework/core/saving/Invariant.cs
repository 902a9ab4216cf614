namespace Orvane;

/// Save keys that several features share. Every other key belongs to the feature that chose it.
public static class Invariant
{
    public const string USER_AGREE_PRIVACY_KEY = "user_agree_privacy";
    public const string FIRST_OPEN_TIMESTAMP_KEY = "first_open_timestamp";
    public const string SETTING_VIBRATE_STATE = "setting_vibrate_state";
}
