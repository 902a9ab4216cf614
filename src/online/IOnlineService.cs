namespace Lavafall.Online;

/// Accounts, leaderboards and saved progress. The game asks the same of a store on its own computer (OnlineStore) and
/// of a server (OnlineClient), and whatever can't be done ends in an OnlineException.
/// Whom a call concerns follows from the token of the sign-in, and from nothing else.
public interface IOnlineService : IDisposable
{
    IAccounts Accounts { get; }
    IScores Scores { get; }
    IFiles Files { get; }
}

public interface IAccounts
{
    /// A new account, which only the token leads back to until a player key is linked.
    Task<SignedIn> Create();

    Task<Player> Find(string token);

    /// A code for the account of a player key: good for one sign-in or link, within five minutes.
    Task<string> RequestCode(string playerKey);

    /// Signs in the player of the code's key. If that leads to nobody, it becomes the key of a new one or, without
    /// `createAccount`, fails with Missing. The account that the game had until then is removed, unless it holds a backup or
    /// another key leads to it.
    Task<SignedIn> SignIn(string code, string? tokenLeft, bool createAccount = true);

    /// Lets the code's key lead to this account. Fails with AlreadyLinked when it leads to another one; the code can
    /// then still sign in there.
    Task Link(string token, string code);

    /// From now on only this key leads to the account, and only this token: whoever knows an old key is out. Fails with
    /// AlreadyLinked when the key leads to another account.
    Task ReplaceKey(string token, string playerKey);

    Task SetName(string token, string name);
}

public interface IScores
{
    /// Scores begin with 0.
    const int Best = 100_000;

    /// The player's entry afterwards. A season's table keeps it until the season ends; others ignore that moment.
    Task<Entry> Submit(string token, string table, int score, DateTimeOffset? seasonEnd = null);

    /// Fails with Missing when the player has no score there.
    Task<Entry> Own(string token, string table);

    /// Best first, at most 100 at once.
    Task<List<Entry>> Page(string token, string table, int offset, int limit);
}

public interface IFiles
{
    /// Replaces the version that was seen, 0 for none, and returns the new one. Fails with Outdated, and changes nothing,
    /// when another version stands there.
    Task<long> Save(string token, string name, byte[] content, long versionSeen);

    /// Fails with Missing when nothing has been saved.
    Task<SavedFile> Load(string token, string name);
}

public record Player(string Id, string Name);

public record SignedIn(string Token, Player Player);

/// Ranks count from 0, and equal scores share one.
public record Entry(string PlayerId, string Name, int Rank, int Score);

public record SavedFile(byte[] Content, long Version, DateTimeOffset Saved)
{
    public const string Name = "masterdata";
    public const int LongestContent = 4 << 20;

    internal static void RequireRoom(byte[] content)
    {
        if (content.Length > LongestContent)
            throw new OnlineException(OnlineFailure.Refused,
                $"The file has {content.Length:N0} bytes; there is room for {LongestContent:N0}.");
    }
}
