/*
 * Carries out what the game asks about the player's account, scores and files as calls on one
 * service object. Requests that need a player go through Ask, which demands a signed-in player and
 * a stored token; sign-ins go through SignIn. Both end in Run, which checks the services' health,
 * leaves the caller's thread and gets the service from Open. The sign-in has two halves: `player`
 * in memory, and the token in Credentials, which outlives the run. A stored token alone isn't
 * enough, so a sign-in has to come before other requests in each run.
 */
using Lavafall.Online;

namespace Orvane.Services;

/// The player at the online service: that of the server in the setting "online_address" or, without one, a store in the
/// data folder. It is opened when it is first needed. All its work is done beside the game.
sealed class OnlinePlayer : IPlayerAccount, ILeaderboards, IPlayerFiles
{
    readonly string address = ServiceSettings.Text("online_address").Trim();
    readonly string storeFile = Path.Combine(Runtime.Current.Options.DataFolder, "online.db");
    readonly Credentials credentials;
    /// <summary>
    /// `opening` keeps two first requests from each making a service. `storeInUse` lets one request
    /// at a time into the local store; requests to a server may overlap.
    /// </summary>
    readonly SemaphoreSlim opening = new(1), storeInUse = new(1);
    IOnlineService? service;
    Player? player;
    /// <summary>
    /// Completed from the start, so that the first anonymous sign-in begins a new one instead of
    /// waiting.
    /// </summary>
    Task signingIn = Task.CompletedTask;

    internal OnlinePlayer()
    {
        credentials = new Credentials(address);
        App.AddQuitCallback(Close);
    }

    internal Credentials Credentials => credentials;

    public bool AreLocal => address == "";
    public bool IsSignedIn => player != null;
    /// <summary>
    /// Can be true while IsSignedIn is false: the token is there before the service has been asked
    /// about it.
    /// </summary>
    public bool HasSession => credentials.Own.Token != null;
    public bool IsLinked => IsSignedIn && credentials.Own.IsLinked;
    public string PlayerId => player?.Id ?? "";
    public string PlayerName => player?.Name ?? "";

    public event Action? SignedIn;
    public event Action<Exception>? SignInFailed;

    public Task Start(string environment)
    {
        LocalServices.RequireWorking("The player's account");
        return Task.CompletedTask;
    }

    /// Whoever asks while a sign-in is under way waits for the same one: two would make two accounts.
    public Task SignInAnonymously(bool createAccount) =>
        IsSignedIn ? Task.CompletedTask
        : signingIn.IsCompleted ? signingIn = SignIn(service => FindOrCreate(service, createAccount))
        : signingIn;

    public Task SignInWithCode(string serverCode) => SignIn(async service =>
    {
        var (token, known) = await service.Accounts.SignIn(serverCode, credentials.Own.Token);
        // Stored before `player` is set. The entry's PlayerKey stays as it was.
        credentials.Keep(own => own with { Token = token, IsLinked = true });
        return known;
    });

    public Task LinkWithCode(string serverCode) => Link((accounts, token) => accounts.Link(token, serverCode));

    internal Task ReplaceKey(string playerKey) => Link((accounts, token) => accounts.ReplaceKey(token, playerKey));

    internal Task SignInWithKey(string playerKey) => SignIn(async service =>
    {
        // The key only buys a code, and the code buys the token. Nothing is stored until both
        // calls have succeeded, so a wrong key leaves the earlier sign-in in place.
        var code = await service.Accounts.RequestCode(playerKey);
        var (token, known) = await service.Accounts.SignIn(code, credentials.Own.Token, createAccount: false);
        credentials.Keep(_ => new(token, playerKey, IsLinked: true));
        return known;
    });

    public async Task SetPlayerName(string name)
    {
        await Ask(async (service, token) =>
        {
            await service.Accounts.SetName(token, name);
            return true;
        });
        // Reached only when the service has taken the name; Ask throws otherwise.
        player = player! with { Name = name };
    }

    /// A refusal would shut the player out of the table at every visit.
    public Task<Entry> Submit(string table, int score, DateTimeOffset? seasonEnd) => Ask((service, token) =>
        service.Scores.Submit(token, table, Math.Clamp(score, 0, IScores.Best), seasonEnd));

    public Task<Entry> GetOwn(string table) => Ask((service, token) => service.Scores.Own(token, table));

    public Task<List<Entry>> GetPage(string table, int offset, int limit) =>
        Ask((service, token) => service.Scores.Page(token, table, offset, limit));

    public Task<long> Save(string key, byte[] content, long versionSeen) =>
        Ask((service, token) => service.Files.Save(token, key, content, versionSeen));

    public Task<SavedFile> Load(string key) => Ask((service, token) => service.Files.Load(token, key));

    /// <summary>
    /// Run instead of Ask, because the key is enough: nobody has to be signed in.
    /// </summary>
    internal Task<string> RequestCode(string playerKey) => Run(service => service.Accounts.RequestCode(playerKey));

    Task Link(Func<IAccounts, string, Task> way) => Ask(async (service, token) =>
    {
        await way(service.Accounts, token);
        credentials.Keep(own => own with { IsLinked = true });
        return true;
    });

    async Task SignIn(Func<IOnlineService, Task<Player>> way)
    {
        // After a failure `player` is still whoever it was before. After success it is set before
        // SignedIn is raised, so listeners already find IsSignedIn true.
        try { player = await Run(way); }
        catch (Exception failure)
        {
            SignInFailed?.Invoke(failure);
            throw;
        }
        SignedIn?.Invoke();
    }

    async Task<Player> FindOrCreate(IOnlineService service, bool createAccount)
    {
        // Only a token refused with SignedOut leads on to a new account, and only if one may be
        // made. Any other failure, such as Unreachable, goes to the caller, so a lost connection
        // doesn't replace the player.
        if (credentials.Own.Token is { } token)
            try { return await service.Accounts.Find(token); }
            catch (OnlineException failure) when (failure.Failure == OnlineFailure.SignedOut && createAccount) { }
        if (!createAccount) throw new OnlineException(OnlineFailure.SignedOut, "Nobody has signed in here yet.");
        var (made, created) = await service.Accounts.Create();
        credentials.Keep(own => own with { Token = made, IsLinked = false });
        return created;
    }

    async Task<T> Ask<T>(Func<IOnlineService, string, Task<T>> request)
    {
        if (!IsSignedIn || credentials.Own.Token is not { } token)
            throw new OnlineException(OnlineFailure.SignedOut, "Nobody is signed in.");
        try { return await Run(service => request(service, token)); }
        catch (OnlineException failure) when (failure.Failure == OnlineFailure.SignedOut)
        {
            // The token stays stored, and FindOrCreate tries it again.
            player = null;      // so that the next sign-in asks the service
            throw;
        }
    }

    Task<T> Run<T>(Func<IOnlineService, Task<T>> request)
    {
        if (LocalServices.Health != ServiceHealth.Working)
            return Task.FromException<T>(new OnlineException(
                LocalServices.Health == ServiceHealth.Offline ? OnlineFailure.Unreachable : OnlineFailure.Broken,
                $"The player's account can't be reached ({LocalServices.Health})."));
        return Task.Run(async () =>
        {
            // Outside the `try`, so that `finally` releases only a turn that was taken.
            if (AreLocal) await storeInUse.WaitAsync();
            // Covers Credentials.Keep too, which writes to the disk within the request.
            try { return await request(await Open()); }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                throw new OnlineException(OnlineFailure.Broken, failure.Message, failure);
            }
            finally
            {
                if (AreLocal) storeInUse.Release();
            }
        });
    }

    async Task<IOnlineService> Open()
    {
        await opening.WaitAsync();
        try
        {
            // When opening fails, `service` stays null and the next request tries again.
            return service ??= AreLocal
                ? await OnlineStore.OpenFile(storeFile, warning => Log.Warning(warning))
                : new OnlineClient(address);
        }
        finally { opening.Release(); }
    }

    /// What is being written on this computer is finished first; an answer from elsewhere isn't waited for.
    void Close()
    {
        // The turn isn't given back, so no later request gets into the disposed store.
        if (AreLocal) storeInUse.Wait();
        service?.Dispose();
    }
}
