using System.Text.Json;

namespace Lavafall.Online;

// What a game and a server send each other. The token stands in the header "Authorization", and a saved file travels as
// it is, with version and date in headers of their own.

public record KeyMessage(string PlayerKey);

public record CodeMessage(string Code);

public record SignInMessage(string Code, bool CreateAccount = true);

public record NameMessage(string Name);

public record ScoreMessage(int Score, DateTimeOffset? SeasonEnd = null);

public record FailureMessage(OnlineFailure Failure, string Message);

public static class Headers
{
    public const string Version = "File-Version";
    /// Milliseconds since 1970.
    public const string Saved = "File-Saved";
}

static class Messages
{
    internal static readonly JsonSerializerOptions Json = BeStrict(new(JsonSerializerDefaults.Web));

    /// A message that lacks something, or says null where nothing may be missing, can't be read.
    internal static JsonSerializerOptions BeStrict(JsonSerializerOptions options)
    {
        options.RespectNullableAnnotations = options.RespectRequiredConstructorParameters = true;
        return options;
    }
}
