namespace Lavafall.Online;

public sealed class OnlineException(OnlineFailure failure, string message, Exception? cause = null)
    : Exception(message, cause)
{
    public OnlineFailure Failure { get; } = failure;
}

public enum OnlineFailure
{
    /// No answer came.
    Unreachable,
    /// The service has a fault of its own.
    Broken,
    /// The request can't be right: a name too long, a table that doesn't exist.
    Refused,
    /// The token leads to no account.
    SignedOut,
    /// The code was used already, is too old, or never was one.
    WrongCode,
    /// The player key leads to another account.
    AlreadyLinked,
    Missing,
    /// Somebody else has saved since.
    Outdated,
    /// Too many requests in a short time.
    TooMany,
}
