using System.Runtime.InteropServices;

namespace Quenbys.Analytics;

static class NativeText
{
    /// What a native function of an iPhone tells. Its memory is given back at once.
    internal static string? Take(Func<nint> read, Action<nint> free)
    {
        var pointer = read();
        try { return Marshal.PtrToStringUTF8(pointer); }
        finally { free(pointer); }
    }
}
