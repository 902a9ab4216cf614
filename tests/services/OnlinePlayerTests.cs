/*
 * Takes OnlinePlayer and its key platform through sign-in, linking, loss of credentials and
 * failures of the service. Account and service data live in the game's data folder, so a second
 * OnlinePlayer in the same test acts as the next start or, once the credentials are spoilt, as
 * another computer. LocalServices.Health decides how the service behaves. Calls go through Wait,
 * which runs frames until the task has ended, or through Fail, which returns the reason for the
 * failure.
 */
using Lavafall.Online;
using Orvane.Services;

namespace Lavafall.Services.Tests;

public sealed class OnlinePlayerTests
{
    [Fact]
    public void The_player_is_the_same_in_the_next_game_and_his_token_is_his_own_secret()
    {
        using var game = TestGame.OnGameContent();
        var player = new OnlinePlayer();
        // Two who ask at once get one account.
        Wait(game, () => Task.WhenAll(player.SignInAnonymously(true), player.SignInAnonymously(true)));
        Wait(game, () => player.SetPlayerName("Ann#VN"));
        Wait(game, () => player.Submit("ALL_TIME_RANK", 7, null));

        var next = new OnlinePlayer();
        // The session is there before signing in: it was read from what the first player left on
        // disk.
        Assert.True(next.HasSession);
        Wait(game, () => next.SignInAnonymously(true));
        Assert.Equal((player.PlayerId, "Ann#VN"), (next.PlayerId, next.PlayerName));
        Assert.Equal(7, Assert.Single(Wait(game, () => next.GetPage("ALL_TIME_RANK", 0, 10))).Score);
        // .NET can't read Unix file modes on Windows. Elsewhere only the owner may read and write
        // the account.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite,
                File.GetUnixFileMode(Path.Combine(game.DataFolder, "account.json")));
    }

    [Theory]
    [InlineData("account.json")]
    [InlineData("online.db")]
    public void A_damaged_file_is_kept_and_the_player_can_go_on(string name)
    {
        using var game = TestGame.OnGameContent();
        var file = Path.Combine(game.DataFolder, name);
        // This is neither JSON nor a database, so the same text damages both kinds of file.
        File.WriteAllText(file, "neither one nor the other: " + new string('x', 5000));
        var player = new OnlinePlayer();
        Wait(game, () => player.SignInAnonymously(true));
        Assert.NotEqual("", player.PlayerId);
        // The damaged file must be kept under a name that says so, and only once.
        Assert.Single(Directory.GetFiles(game.DataFolder, "*damaged*"));
    }

    [Fact]
    public void The_platform_leads_a_new_computer_to_the_player()
    {
        using var game = TestGame.OnGameContent();
        var player = new OnlinePlayer();
        var platform = new PlayerKeyPlatform(player);
        Wait(game, () => player.SignInAnonymously(true));
        Assert.True(Wait(game, () => platform.SignInSilently()));
        var first = Wait(game, () => platform.RequestServerCode());
        Wait(game, () => player.LinkWithCode(first));
        var known = player.PlayerId;

        // Spoils just the token, so the next sign-in can't continue the old account and makes a
        // stranger. The platform still belongs to the first player and can bring a code for him.
        player.Credentials.Keep(own => own with { Token = "lost" });
        var stranger = new OnlinePlayer();
        Wait(game, () => stranger.SignInAnonymously(true));
        Assert.NotEqual(known, stranger.PlayerId);
        var code = Wait(game, () => platform.RequestServerCode());
        // Linking would tie one key to two accounts, so it is refused. Signing in with the same
        // kind of code moves to the known account instead.
        Assert.Equal(OnlineFailure.AlreadyLinked, Fail(game, () => stranger.LinkWithCode(code)));
        Wait(game, () => stranger.SignInWithCode(code));
        Assert.Equal(known, stranger.PlayerId);
    }

    /// On another computer, he has said that he is new here: the account there is another one from then on.
    [Fact]
    public void Who_has_begun_anew_by_mistake_returns_with_his_key()
    {
        using var game = TestGame.OnGameContent();
        var player = new OnlinePlayer();
        IPlayerKey key = new PlayerKeyPlatform(player);
        Wait(game, () => key.Renew());
        // A save under the first account; reading it at the end proves that the key led back to
        // the right one.
        Wait(game, () => player.Save(SavedFile.Name, [1], 0));
        var (old, known) = (key.Text!, player.PlayerId);

        // Empty credentials act as a computer that has never seen the player, while the service
        // still knows his account.
        player.Credentials.Keep(_ => new());
        var elsewhere = new OnlinePlayer();
        key = new PlayerKeyPlatform(elsewhere);
        Wait(game, () => key.Renew());
        Assert.Equal(OnlineFailure.Missing, Fail(game, () => elsewhere.Load(SavedFile.Name)));

        var (mistaken, stranger) = (key.Text, elsewhere.PlayerId);
        // A key that the service doesn't know must fail without touching the present key, account
        // or link.
        Assert.Equal(OnlineFailure.Missing, Fail(game, () => key.Use(Secret.NewPlayerKey())));
        Assert.Equal((mistaken, stranger, true), (key.Text, elsewhere.PlayerId, elsewhere.IsLinked));
        Wait(game, () => key.Use(old));
        Assert.Equal((old, known, true), (key.Text, elsewhere.PlayerId, elsewhere.IsLinked));
        Assert.Equal([1], Wait(game, () => elsewhere.Load(SavedFile.Name)).Content);
    }

    [Fact]
    public void A_new_key_that_has_not_arrived_is_brought_by_the_next_sign_in()
    {
        using var game = TestGame.OnGameContent();
        var player = new OnlinePlayer();
        var platform = new PlayerKeyPlatform(player);
        Wait(game, () => platform.Renew());
        var old = platform.Text;
        LocalServices.Health = ServiceHealth.Offline;
        // The new key is kept here although the service didn't get it: the text has changed, but
        // the account isn't linked.
        Assert.Equal(OnlineFailure.Unreachable, Fail(game, () => platform.Renew()));
        Assert.NotEqual(old, platform.Text);
        Assert.False(player.IsLinked);

        LocalServices.Health = ServiceHealth.Working;
        var code = Wait(game, () => platform.RequestServerCode());
        Wait(game, () => player.LinkWithCode(code));
        // Using his own key succeeds only if the service knows it by now, so the link above has
        // brought it there.
        Wait(game, () => platform.Use(platform.Text!));
        Assert.True(player.IsLinked);
    }

    [Theory]
    [InlineData(ServiceHealth.Offline, OnlineFailure.Unreachable)]
    [InlineData(ServiceHealth.Failing, OnlineFailure.Broken)]
    internal void Without_the_service_everything_says_so(ServiceHealth health, OnlineFailure failure)
    {
        using var game = TestGame.OnGameContent();
        LocalServices.Health = health;
        var player = new OnlinePlayer();
        Exception? told = null;
        player.SignInFailed += reason => told = reason;
        Assert.Equal(failure, Fail(game, () => player.SignInAnonymously(true)));
        Assert.Equal(failure, Assert.IsType<OnlineException>(told).Failure);
        // No one is signed in, and that is reported rather than the state of the service.
        Assert.Equal(OnlineFailure.SignedOut, Fail(game, () => player.Submit("ALL_TIME_RANK", 1, null)));
    }

    static T Wait<T>(TestGame game, Func<Task<T>> start)
    {
        Task<T>? task = null;
        // The cast picks the overload for a plain Task. Without it the lambda would fit this
        // generic method again.
        Wait(game, () => (Task)(task = start()));
        return task!.Result;
    }

    static void Wait(TestGame game, Func<Task> start)
    {
        Task? task = null;
        game.Runtime.AsGame(() => task = start());
        // Frames run while waiting, since the work was started as part of the game and may need
        // them to continue.
        Elsewhere.Wait(() => task!.IsCompleted, () => game.Frames(), "the online service has answered");
        // Throws the task's own exception, not an AggregateException. Fail depends on this, as
        // Assert.Throws wants the exact type.
        task!.GetAwaiter().GetResult();
    }

    static OnlineFailure Fail(TestGame game, Func<Task> start) =>
        Assert.Throws<OnlineException>(() => Wait(game, start)).Failure;
}
