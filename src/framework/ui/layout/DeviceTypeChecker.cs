namespace Orvane.SceneFlow;

/// Whether the game is laid out for a tablet or for a phone. On the desktop it always is for a phone: its picture keeps
/// that form in every window.
public static class DeviceTypeChecker
{
    /// Makes the game's picture as large as that of a common phone.
    const float Dpi = 400;

    public static bool IsTablet => GetDeviceType() == ENUM_Device_Type.Tablet;
    public static bool IsIOSPhone => false;

    public static ENUM_Device_Type GetDeviceType() => Classify(Screen.Width, Screen.Height, Dpi,
        OperatingSystem.IsAndroid() || OperatingSystem.IsIOS());

    public static float DeviceDiagonalSizeInInches() => Diagonal(Screen.Width, Screen.Height, Dpi);

    internal static ENUM_Device_Type Classify(int width, int height, float dpi, bool isMobile) =>
        isMobile && Math.Max(width, height) / Math.Min(width, height) <= 1 && Diagonal(width, height, dpi) > 6.5f
            ? ENUM_Device_Type.Tablet
            : ENUM_Device_Type.Phone;

    static float Diagonal(int width, int height, float dpi) => new Vector2(width, height).Length() / dpi;
}

public enum ENUM_Device_Type { Tablet = 0, Phone = 1, IOSPhone = 2 }
