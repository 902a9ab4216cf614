namespace Lavafall.Online;

// What a game and a server send each other. The token stands in the header "Authorization", and a saved file travels as
// it is, with version and date in headers of their own.

public record KeyMessage(string PlayerKey);

public record CodeMessage(string Code);

public record NameMessage(string Name);

public record ScoreMessage(int Score, DateTimeOffset? SeasonEnd);

public record FailureMessage(OnlineFailure Failure, string Message);

public static class Headers
{
    public const string Version = "File-Version";
    /// Milliseconds since 1970.
    public const string Saved = "File-Saved";
}
