namespace Quenbys.Analytics;

static class FirstOpen
{
    /// When the program came to this device, in Unix milliseconds: on a desktop, when its data folder was made. None
    /// when that can't be told.
    internal static long? ReadInstallTimeOnWorker(AppHost host)
    {
        try
        {
            return host.Phone is { } phone ? PlatformThread.Run(phone, () => phone.InstallTime)
                : new DateTimeOffset(Directory.GetCreationTimeUtc(host.DataFolder)).ToUnixTimeMilliseconds();
        }
        catch (Exception) { return null; }
    }
}
