using Lavafall.Engine;

namespace Orvane;

public static partial class C
{
    public static void CopyToClipboard(this string data) => Clipboard.Text = data;

    /// The page of the game in the store.
    public static void GotoStore() => Device.OpenLink("market://details?id=" + Device.ApplicationId);
}
