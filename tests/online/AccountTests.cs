/*
 * Checks the rules for accounts against SQLite, Postgres and HTTP, which must behave alike. A
 * token opens an account. A player key is first turned into a code by RequestCode, and the code
 * then goes to Link, which ties the key to an account, or to SignIn, which leads to the key's
 * account or makes one. Refusals are compared by their OnlineFailure through Failing.With. Time is
 * moved by hand through services.Clock.
 */
using System.Linq;
using System.Text;

namespace Lavafall.Online.Tests;

/// <summary>
/// Classes of one xUnit collection do not run side by side, so moving the clock here cannot upset
/// FileTests meanwhile.
/// </summary>
[Collection("services")]
public class AccountTests(Services services)
{
    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task OnlyTheTokenLeadsToAnAccount(Place place)
    {
        var accounts = (await services.Open(place)).Accounts;
        var (token, player) = await accounts.Create();
        // Quotes, SQL, Arabic letters and a format placeholder have to come back unchanged, as
        // plain text.
        const string name = "'); DROP TABLE accounts; -- محمد {0}#EG";
        await accounts.SetName(token, name);

        Assert.Equal(new Player(player.Id, name), await accounts.Find(token));
        Assert.Equal("", (await accounts.Create()).Player.Name);
        // The id is no way in, and neither is the token in capitals, as its case counts.
        await Failing.With(OnlineFailure.SignedOut, () => accounts.Find(player.Id));
        await Failing.With(OnlineFailure.SignedOut, () => accounts.SetName(token.ToUpperInvariant(), "thief"));
    }

    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task NamesThatCouldHarmOthersAreRefused(Place place)
    {
        var accounts = (await services.Open(place)).Accounts;
        var (token, _) = await accounts.Create();
        // Too long, a line break, a null character and half of a surrogate pair, which has no
        // valid UTF-8 form.
        foreach (var name in new[] { new string('a', 257), "two\nlines", "nothing\0", "half \ud83d" })
        {
            // The check that can be made without the service has to agree with the service's own
            // answer.
            Assert.False(PlayerName.IsPossible(name));
            await Failing.With(OnlineFailure.Refused, () => accounts.SetName(token, name));
        }
        Assert.Equal("", (await accounts.Find(token)).Name);
    }

    /// The game lets a player take twelve letters, and each may be a family with a colour of skin for everybody.
    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task ALetterMayConsistOfManyCharacters(Place place)
    {
        var accounts = (await services.Open(place)).Accounts;
        var (token, _) = await accounts.Create();
        // One family takes 19 UTF-16 units: four people of 4 and three joiners. Twelve of them and
        // "#VN" make 231, still below the 257 refused above.
        var name = string.Concat(Enumerable.Repeat("👨🏻‍👩🏻‍👧🏻‍👦🏻", 12)) + "#VN";
        await accounts.SetName(token, name);
        Assert.Equal(name, (await accounts.Find(token)).Name);
    }

    [Fact]
    public async Task TheFileTellsNoSecret()
    {
        var accounts = (await services.Open(Place.Sqlite)).Accounts;
        var key = Secret.NewPlayerKey();
        var code = await accounts.RequestCode(key);
        var (token, _) = await accounts.SignIn(code, null);
        var unused = await accounts.RequestCode(key);

        var written = new StringBuilder();
        // The star also catches the files that SQLite keeps beside the database, where the latest
        // writes may still be.
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(services.File)!, Path.GetFileName(services.File) + "*"))
        {
            // The service may still hold the file open, so reading has to allow others to write.
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            // Latin1 turns each byte into one character, so binary parts are kept and plain text
            // in them can be found.
            written.Append(new StreamReader(stream, Encoding.Latin1).ReadToEnd());
        }
        // Proves that the database was really read; on empty text the search for secrets would
        // pass as well.
        Assert.Contains("CREATE TABLE", written.ToString());
        foreach (var secret in new[] { key, code, token, unused }) Assert.DoesNotContain(secret, written.ToString());
    }

    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task ACodeIsGoodOnceAndForFiveMinutes(Place place)
    {
        var accounts = (await services.Open(place)).Accounts;
        var key = Secret.NewPlayerKey();
        var code = await accounts.RequestCode(key);
        // The key is accepted with blanks and in small letters, and this second code leaves the
        // first one valid.
        var late = await accounts.RequestCode(key.Replace("-", " ").ToLowerInvariant());
        var first = await accounts.SignIn(code, null);
        await Failing.With(OnlineFailure.WrongCode, () => accounts.SignIn(code, null));

        services.Clock.Now += TimeSpan.FromMinutes(4);
        Assert.Equal(first.Player, (await accounts.SignIn(await accounts.RequestCode(key), null)).Player);
        // The late code is now 4 + 1 = 5 minutes old, and exactly five is already too much.
        services.Clock.Now += TimeSpan.FromMinutes(1);
        await Failing.With(OnlineFailure.WrongCode, () => accounts.SignIn(late, null));
        await Failing.With(OnlineFailure.Refused, () => accounts.RequestCode("1234"));
    }

    /// On a new computer the silent sign-in has just made an empty account. The key leads back to the player's own.
    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task AKeyLeadsBackToThePlayer(Place place)
    {
        var service = await services.Open(place);
        var accounts = service.Accounts;
        var (old, player) = await accounts.Create();
        var key = Secret.NewPlayerKey();
        await accounts.Link(old, await accounts.RequestCode(key));

        var (silent, _) = await accounts.Create();
        await service.Scores.Submit(old, "ALL_TIME_RANK", 5);
        await service.Scores.Submit(silent, "ALL_TIME_RANK", 8);
        var code = await accounts.RequestCode(key);
        // A refused Link does not use up the code: the next line signs in with the same one.
        await Failing.With(OnlineFailure.AlreadyLinked, () => accounts.Link(silent, code));
        // The second argument is the token of the account being left. That account was empty but
        // for a score, so it goes, and its score with it: the list below has one entry.
        var back = await accounts.SignIn(code, silent);

        Assert.Equal(player, back.Player);
        // Compares the ids alone.
        Assert.Equal(player, (await accounts.Find(old)).Id == player.Id ? player : null);
        await Failing.With(OnlineFailure.SignedOut, () => accounts.Find(silent));
        Assert.Equal(0, (await service.Scores.Own(back.Token, "ALL_TIME_RANK")).Rank);
        Assert.Single(await service.Scores.Page(old, "ALL_TIME_RANK", 0, 100));
        // Whoever is there already stays signed in as he is.
        Assert.Equal(back, await accounts.SignIn(await accounts.RequestCode(key), back.Token));
    }

    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task AnAccountLeftBehindStaysWhenSomethingWouldBeLost(Place place)
    {
        var service = await services.Open(place);
        var accounts = service.Accounts;
        var (saved, _) = await accounts.Create();
        await service.Files.Save(saved, SavedFile.Name, [1], 0);
        var (linked, _) = await accounts.Create();
        await accounts.Link(linked, await accounts.RequestCode(Secret.NewPlayerKey()));

        // Either reason is enough to keep an account: a saved file, or a key that leads to it.
        foreach (var left in new[] { saved, linked })
        {
            await accounts.SignIn(await accounts.RequestCode(Secret.NewPlayerKey()), left);
            // The call is the check: it would throw if the account had been removed.
            await accounts.Find(left);
        }
    }

    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task ANewKeyUsedInManyPlacesAtOnceLeadsToOnePlayer(Place place)
    {
        var accounts = (await services.Open(place)).Accounts;
        // Whether the eight really meet is chance, so several rounds make a clash more likely.
        for (var round = 0; round < 5; round++)
        {
            var key = Secret.NewPlayerKey();
            var players = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Task.Run(async () =>
                (await accounts.SignIn(await accounts.RequestCode(key), null)).Player)));
            Assert.Single(players.Distinct());

            // The tasks read this variable while they run, so it may change here because the first
            // eight have been awaited.
            key = Secret.NewPlayerKey();
            // ToArray starts the eight tasks once; without it, going through links again would
            // start new ones.
            var links = Enumerable.Range(0, 8).Select(_ => Task.Run(async () =>
                await accounts.Link((await accounts.Create()).Token, await accounts.RequestCode(key)))).ToArray();
            // The empty continuation swallows the errors, so that the wait lasts until the last
            // task and does not throw.
            await Task.WhenAll(links.Select(link => link.ContinueWith(_ => { })));
            var late = links.Where(link => !link.IsCompletedSuccessfully).ToArray();
            Assert.Equal(7, late.Length);
            foreach (var link in late) await Failing.With(OnlineFailure.AlreadyLinked, () => link);
        }
    }

    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task AReplacedKeyLeadsNobodyInAndThrowsOutWhoHadIt(Place place)
    {
        var accounts = (await services.Open(place)).Accounts;
        var (own, player) = await accounts.Create();
        string seen = Secret.NewPlayerKey(), secret = Secret.NewPlayerKey();
        await accounts.Link(own, await accounts.RequestCode(seen));
        var thief = (await accounts.SignIn(await accounts.RequestCode(seen), null)).Token;
        var unused = await accounts.RequestCode(seen);

        await accounts.ReplaceKey(own, secret);
        await accounts.ReplaceKey(own, secret);         // the first answer may have been lost
        Assert.Equal(player, await accounts.Find(own));
        await Failing.With(OnlineFailure.SignedOut, () => accounts.Find(thief));
        // The code was made for the replaced key. With createAccount false an unknown key is
        // reported as missing instead of getting a new account.
        await Failing.With(OnlineFailure.Missing, () => accounts.SignIn(unused, null, createAccount: false));
        Assert.Equal(player, (await accounts.SignIn(await accounts.RequestCode(secret), null, createAccount: false)).Player);

        var (other, _) = await accounts.Create();
        // A key that belongs to one player cannot be taken over by another.
        await Failing.With(OnlineFailure.AlreadyLinked, () => accounts.ReplaceKey(other, secret));
        await Failing.With(OnlineFailure.Refused, () => accounts.ReplaceKey(other, "1234"));
    }

    [Fact]
    public void PlayerKeysAreReadAsPeopleCopyThem()
    {
        for (var i = 0; i < 100; i++)
        {
            var key = Secret.NewPlayerKey();
            // Blanks, line breaks for hyphens, small letters and the letter o for zero are all
            // read back as the same key.
            Assert.Equal(key, Secret.ReadPlayerKey(" " + key.ToLowerInvariant().Replace('-', '\n').Replace('0', 'o')));
            Assert.Null(Secret.ReadPlayerKey(key[..^1]));
            Assert.Null(Secret.ReadPlayerKey(key + "0"));
            // Picks a letter that differs from the first one in any case, so a single wrong
            // character has to be noticed.
            Assert.Null(Secret.ReadPlayerKey((key[0] == 'A' ? 'B' : 'A') + key[1..]));
        }
    }
}
