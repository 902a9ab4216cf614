namespace Orvane;

public static partial class C
{
    public static void CopyToClipboard(this string data) => Clipboard.Text = data;

    /// The page where new versions of the game are.
    public static void GotoStore() => Device.OpenLink(HeartSettings.StoreAddress);
}
