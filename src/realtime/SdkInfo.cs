using System.Globalization;

namespace Quenbys.Analytics;

/// The version of the client, which goes out with every event.
public static class SdkInfo
{
    public const string Version = "4.0.1";
    public static readonly int VersionNumber = int.Parse(Version.Replace(".", ""), CultureInfo.InvariantCulture);
}
