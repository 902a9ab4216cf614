/*
 * Checks how a player's saved file is kept. Save takes the version the caller saw last, 0 for
 * none, and returns the new one; if another version is stored by then, it fails as Outdated and
 * the stored content stays. Load gives back content, version and time of saving. The tests run
 * against SQLite, Postgres and HTTP, with a new account for each file.
 */
using System.Security.Cryptography;

namespace Lavafall.Online.Tests;

[Collection("services")]
public class FileTests(Services services)
{
    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task OnlyWhoHasSeenTheLatestReplacesIt(Place place)
    {
        var service = await services.Open(place);
        var files = service.Files;
        var (token, _) = await service.Accounts.Create();
        await Failing.With(OnlineFailure.Missing, () => files.Load(token, SavedFile.Name));

        // The longest content allowed, and random, so that a cut or altered byte would be noticed.
        var content = RandomNumberGenerator.GetBytes(SavedFile.LongestContent);
        Assert.Equal(1, await files.Save(token, SavedFile.Name, content, 0));
        // Version 1 exists by now, so whoever still claims to have seen none is turned away.
        await Failing.With(OnlineFailure.Outdated, () => files.Save(token, SavedFile.Name, [1], 0));
        var loaded = await files.Load(token, SavedFile.Name);
        Assert.Equal((1, services.Clock.Now), (loaded.Version, loaded.Saved));
        Assert.True(content.AsSpan().SequenceEqual(loaded.Content));

        // The answer comes before the file has gone out.
        await Failing.With(OnlineFailure.SignedOut, () => files.Save(new string('0', 64), SavedFile.Name, content, 1));

        Assert.Equal(2, await files.Save(token, SavedFile.Name, [2], 1));
        Assert.Equal([2], (await files.Load(token, SavedFile.Name)).Content);
        // A new account finds nothing, although another player has saved under the same name.
        await Failing.With(OnlineFailure.Missing, async () =>
            await files.Load((await service.Accounts.Create()).Token, SavedFile.Name));
    }

    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task OfTwoWhoSaveAtOnceOneHearsOfTheOther(Place place)
    {
        var service = await services.Open(place);
        var (token, _) = await service.Accounts.Create();
        // Eight saves claim version 0 at once, each with its own number as content. ToArray starts
        // them once and keeps the tasks for the checks below.
        var saves = Enumerable.Range(0, 8).Select(i =>
            Task.Run(() => service.Files.Save(token, SavedFile.Name, [(byte)i], 0))).ToArray();
        // Waits for the losers too, without throwing their errors here.
        await Task.WhenAll(saves.Select(save => save.ContinueWith(_ => { })));

        var winner = Assert.Single(saves, save => save.IsCompletedSuccessfully);
        Assert.All(saves.Where(save => save != winner), save => Assert.Equal(OnlineFailure.Outdated,
            Assert.IsType<OnlineException>(save.Exception!.InnerException).Failure));
        // The stored byte is the winner's place in the array, so no loser has written over it.
        Assert.Equal([(byte)Array.IndexOf(saves, winner)], (await service.Files.Load(token, SavedFile.Name)).Content);
    }

    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task ThereIsRoomForOneFileOfLimitedSize(Place place)
    {
        var service = await services.Open(place);
        var (token, _) = await service.Accounts.Create();
        await Failing.With(OnlineFailure.Refused, () => service.Files.Save(token, "another", [1], 0));
        // One byte more than the length that the first test saves successfully.
        await Failing.With(OnlineFailure.Refused,
            () => service.Files.Save(token, SavedFile.Name, new byte[SavedFile.LongestContent + 1], 0));
    }
}
