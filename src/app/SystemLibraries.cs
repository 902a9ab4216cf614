using System.Runtime.InteropServices;

namespace Lavafall.Program;

/// What the game takes from a Linux system, by the names of the Debian packages. All desktops have these.
static class SystemLibraries
{
    const int OldestIcu = 50, NewestIcu = 120;

    /// Without these the runtime ends the program, with a line that nobody sees who has double-clicked it. To be asked
    /// before anything else: from then on the runtime does without, and the game can at least say so.
    internal static void Demand()
    {
        if (!OperatingSystem.IsLinux()) return;
        var missing = new List<string>();
        if (!HasIcu())
        {
            missing.Add("libicu-dev");                   // the only name without a version in it
            AppContext.SetSwitch("System.Globalization.Invariant", true);
        }
        if (!Has("libssl.so.3") && !Has("libssl.so.1.1")) missing.Add("openssl");
        if (missing.Count > 0) throw new MissingLibraryException(missing);
    }

    /// Why there may be no window.
    internal static MissingLibraryException? MissingForWindow()
    {
        if (!OperatingSystem.IsLinux()) return null;
        var missing = new List<string>();
        if (!Has("libGL.so.1")) missing.Add("libgl1");
        if (!Has("libEGL.so.1")) missing.Add("libegl1");
        return missing.Count > 0 ? new(missing) : null;
    }

    static bool HasIcu()
    {
        for (var version = OldestIcu; version <= NewestIcu; version++)
            if (Has($"libicuuc.so.{version}")) return true;
        return Has("libicuuc.so");
    }

    static bool Has(string library) => NativeLibrary.TryLoad(library, out _);
}

sealed class MissingLibraryException(List<string> packages)
    : Exception($"Lavafall needs more of the system. On Debian and Ubuntu: {CommandFor(packages)}")
{
    internal string Command => CommandFor(packages);

    static string CommandFor(List<string> packages) => $"sudo apt-get install {string.Join(' ', packages)}";
}
