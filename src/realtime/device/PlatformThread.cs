namespace Quenbys.Analytics;

static class PlatformThread
{
    /// Runs work that asks the phone's classes, on a thread of our own.
    internal static T Run<T>(IPhone phone, Func<T> function)
    {
        if (!phone.AttachThread())
            throw new InvalidOperationException("Could not attach metadata worker to the Android VM.");
        try { return function(); }
        finally { phone.DetachThread(); }
    }
}
