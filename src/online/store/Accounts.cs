/*
 * Ties sign-ins and player keys to accounts. A token leads to an account through its hash; a
 * player key is first exchanged for a short-lived code, which SignIn or Link uses up. Link,
 * ReplaceKey and SetName begin with Change, which resolves the token and holds the account's row,
 * so that nothing alters it before they are done. The work of each writing method is one
 * transaction, so an exception thrown halfway undoes the steps before it. Write may also run the
 * work again, so it must change nothing outside the database.
 */
namespace Lavafall.Online;

sealed class Accounts(Database database, TimeProvider time) : IAccounts
{
    /// <summary>
    /// A code made at 12:00:00 works until just before 12:05:00: UseUp asks for an end later than
    /// now.
    /// </summary>
    static readonly TimeSpan codeLife = TimeSpan.FromMinutes(5);

    public Task<SignedIn> Create() => database.Write(async statements =>
        await SignIn(statements, await NewAccount(statements)));

    public Task<Player> Find(string token) => database.Read(async statements =>
        await Player(statements, await Of(statements, token)));

    public Task<string> RequestCode(string playerKey)
    {
        // Hashed before the transaction, so text that is no player key is refused without touching
        // the database.
        var key = HashOfKey(playerKey);
        return database.Write(async statements =>
        {
            var now = time.GetUtcNow();
            // Only housekeeping: UseUp checks the time itself, so a code left lying here is still
            // refused.
            await statements.Run($"DELETE FROM codes WHERE until <= {now.ToUnixTimeMilliseconds()}");
            var code = Secret.New();
            await statements.Run($"""
                INSERT INTO codes (hash, player_key, until)
                VALUES ({Secret.Hash(code)}, {key}, {(now + codeLife).ToUnixTimeMilliseconds()})
                """);
            return code;
        });
    }

    /// <summary>
    /// Say the token left leads to account 5. If the key leads to 5 too, the same token comes back.
    /// If it leads to 9, the player gets a new token for 9, and 5 goes if it is empty. If it leads
    /// to nobody, a new account takes the key, or the call fails.
    /// </summary>
    public Task<SignedIn> SignIn(string code, string? tokenLeft, bool createAccount) => database.Write(async statements =>
    {
        var key = await UseUp(statements, code);
        // Named, not Of: an old token that leads nowhere gives 0 and doesn't stop the player from
        // signing in.
        var left = tokenLeft == null ? 0 : await Named(statements, tokenLeft);
        var account = await AccountOfKey(statements, key);
        if (account != 0 && account == left) return new SignedIn(tokenLeft!, await Player(statements, account));
        if (account == 0)
        {
            // The exception also undoes the deletion in UseUp, so the same code can be sent again
            // with createAccount set.
            if (!createAccount) throw new OnlineException(OnlineFailure.Missing, "This player key leads to nobody yet.");
            account = await NewAccount(statements);
            await AddKey(statements, key, account);
        }
        if (left != 0) await RemoveIfEmpty(statements, left);
        return await SignIn(statements, account);
    });

    public Task Link(string token, string code) => database.Write(async statements =>
    {
        var account = await Change(statements, token);
        // When it fails, the transaction ends without a trace, so the code stays good.
        await TakeKey(statements, await UseUp(statements, code), account);
        // Write needs some result; callers see a plain Task.
        return account;
    });

    public Task ReplaceKey(string token, string playerKey)
    {
        var key = HashOfKey(playerKey);
        return database.Write(async statements =>
        {
            var account = await Change(statements, token);
            // First, because it throws when the key is another player's. Afterwards the key surely
            // belongs to this account, so the next statement leaves exactly that one.
            await TakeKey(statements, key, account);
            await statements.Run($"DELETE FROM player_keys WHERE account = {account} AND hash <> {key}");
            // Signs out the player's other devices; the token that asked stays good.
            await statements.Run($"DELETE FROM tokens WHERE account = {account} AND hash <> {Secret.Hash(token)}");
            return account;
        });
    }

    public Task SetName(string token, string name)
    {
        if (!PlayerName.IsPossible(name))
            throw new OnlineException(OnlineFailure.Refused,
                $"A name has at most {PlayerName.Longest} characters, and none that controls the text.");
        // Change runs while the braces are being filled, so a bad token throws before the UPDATE
        // is sent.
        return database.Write(async statements => await statements.Run(
            $"UPDATE accounts SET name = {name} WHERE id = {await Change(statements, token)}"));
    }

    internal static async Task<long> Of(Statements statements, string token) =>
        await Named(statements, token) is var account and not 0 ? account : throw SignedOut();

    /// As Of, and until the transaction ends nobody else changes or removes the account.
    internal static async Task<long> Change(Statements statements, string token)
    {
        var account = await Of(statements, token);
        // The account may vanish between the two steps. Lock then changes no row, and the player
        // counts as signed out.
        return await Lock(statements, account) ? account : throw SignedOut();
    }

    /// An update that changes nothing takes the row in both databases; SELECT ... FOR UPDATE exists in one.
    static async Task<bool> Lock(Statements statements, long account) =>
        await statements.Run($"UPDATE accounts SET name = name WHERE id = {account}") == 1;

    static Task<long> Named(Statements statements, string token) =>
        statements.Number($"SELECT account FROM tokens WHERE hash = {Secret.Hash(token)}");

    static Task<long> NewAccount(Statements statements) =>
        statements.Number($"INSERT INTO accounts (name) VALUES ('') RETURNING id");

    /// <summary>
    /// The token itself leaves only in the result; the table keeps its hash, so it can't be looked
    /// up later.
    /// </summary>
    static async Task<SignedIn> SignIn(Statements statements, long account)
    {
        var token = Secret.New();
        await statements.Run($"INSERT INTO tokens (hash, account) VALUES ({Secret.Hash(token)}, {account})");
        return new SignedIn(token, await Player(statements, account));
    }

    static async Task<Player> Player(Statements statements, long account) =>
        await statements.First($"SELECT name FROM accounts WHERE id = {account}",
            row => new Player(account.ToString(), row.GetString(0))) ?? throw SignedOut();

    /// The player key that the code stands for.
    async Task<byte[]> UseUp(Statements statements, string code) =>
        await statements.First($"""
            DELETE FROM codes WHERE hash = {Secret.Hash(code)} AND until > {time.GetUtcNow().ToUnixTimeMilliseconds()}
            RETURNING player_key
            """, row => row.GetFieldValue<byte[]>(0))
        ?? throw new OnlineException(OnlineFailure.WrongCode, "This code has been used already, or is too old.");

    /// Until the transaction ends, nobody can replace the key.
    static Task<long> AccountOfKey(Statements statements, byte[] key) =>
        statements.Number($"UPDATE player_keys SET account = account WHERE hash = {key} RETURNING account");

    /// <summary>
    /// If another server adds the same key just before, PostgreSQL reports 23505 and Write starts
    /// over; AccountOfKey then finds the row.
    /// </summary>
    static Task AddKey(Statements statements, byte[] key, long account) =>
        statements.Run($"INSERT INTO player_keys (hash, account) VALUES ({key}, {account})");

    static async Task TakeKey(Statements statements, byte[] key, long account)
    {
        var owner = await AccountOfKey(statements, key);
        if (owner == 0) await AddKey(statements, key, account);
        else if (owner != account)
            throw new OnlineException(OnlineFailure.AlreadyLinked, "This player key belongs to another player.");
    }

    static byte[] HashOfKey(string playerKey) => Secret.Hash(Secret.ReadPlayerKey(playerKey)
        ?? throw new OnlineException(OnlineFailure.Refused, "That is no player key."));

    static async Task RemoveIfEmpty(Statements statements, long account)
    {
        // Held before looking: Save and Link take the same row through Change, so no file or key
        // can be added between the check and the removal.
        if (!await Lock(statements, account)) return;
        // A file or a key keeps the account; a score alone doesn't.
        if (await statements.Number($"""
            SELECT account FROM files WHERE account = {account}
            UNION SELECT account FROM player_keys WHERE account = {account}
            """) != 0) return;
        // The tables have no foreign keys, so each one must be cleared here. Scores.Remove also
        // lowers the tallies.
        await Scores.Remove(statements, account);
        await statements.Run($"DELETE FROM tokens WHERE account = {account}");
        await statements.Run($"DELETE FROM accounts WHERE id = {account}");
    }

    static OnlineException SignedOut() => new(OnlineFailure.SignedOut, "This sign-in leads to no account any more.");
}
