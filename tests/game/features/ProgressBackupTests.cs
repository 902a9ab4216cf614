using System.Text;
using System.Text.Json;
using Lavafall.Online;

namespace Lavafall.Game.Tests;

/// Saving progress and bringing it back, through the popups: whatever the player presses, the better of two states stays.
public sealed class ProgressBackupTests : IDisposable
{
    /// <summary>
    /// Index 9 means level 10; with 500 coins this is the state that each stored one is measured
    /// against.
    /// </summary>
    readonly TestGame game = new(saved: new() { ["current_level_index"] = "9", ["total_achieved_coin"] = "500" });
    readonly SavedFiles files = new();

    public ProgressBackupTests() => OutsideServices.Files = files;

    public void Dispose() => game.Dispose();

    static PopupContainer Popups => PopupContainer.Main;

    /// <summary>
    /// The level decides first, and coins only between equal levels: 11 with 0 coins is further
    /// than 10 with 500, and 9 with 9999 is not. Equal in both is not further, so nothing is asked.
    /// </summary>
    [Theory]
    [InlineData(11, 0, true)]
    [InlineData(10, 501, true)]
    [InlineData(10, 500, false)]
    [InlineData(9, 9999, false)]
    public void A_backup_asks_before_it_replaces_a_state_that_is_further(int level, int coins, bool asks)
    {
        files.Put(level, coins);
        Open<BackupDataPopup>();
        Tap("save");
        Assert.Equal(asks, Shows<QuestionView>());
        if (asks)
        {
            // A "no" must leave the stored state as it is and the popup usable, so that "save" can
            // be pressed again.
            Tap("no");
            Assert.Equal(level, files.Level);
            Tap("save");
            Tap("yes");
        }
        Assert.True(Shows<NotificationView>());
        Assert.Equal(10, files.Level);
    }

    [Fact]
    public void A_backup_asks_again_when_another_computer_was_faster()
    {
        files.Put(3, 0);
        // Runs inside Save, after the game has seen version 1. Put makes it version 2, so the
        // write is refused as outdated and the player is asked, although level 4 is behind his own
        // 10.
        files.BeforeSave = () => files.Put(4, 0);
        Open<BackupDataPopup>();
        Tap("save");
        Assert.True(Shows<QuestionView>());
        Tap("no");
        Assert.Equal(4, files.Level);
        Assert.False(IsBlocked);
    }

    [Fact]
    public void A_restore_asks_before_it_replaces_what_is_here_and_leads_home_with_the_other()
    {
        files.Put(5, 0);
        Open<BackupDataPopup>();
        Tap("restore");
        // Leaving the question must restore nothing and must lift the blocker.
        game.Driver.Game.AsGame(game.Driver.Find<RestoreDataView>().CloseByPlayer);
        game.Driver.Run(1);
        Assert.Equal(9, Content.Asset<IntVariable>("current_level_index").Value);
        Assert.False(IsBlocked);

        Tap("restore");
        Tap("go");
        Assert.True(Shows<NotificationView>());
        // Killed now, the game would begin with the restored progress, and the other one lies beside it.
        Assert.Equal(5, SavedLevel("masterdata_0.json"));
        // The replaced progress is kept as well: index 9 from the start of the test reads as level
        // 10.
        Assert.Equal(10, SavedLevel("masterdata_0.before-restore.json"));
        Tap("ok");
        game.Driver.RunUntil(() => Popups.Popups.Count == 0 && !SceneLoader.IsChanging, "home is there again");
        // The running game takes over the restored state on the way home: level 5 is index 4.
        Assert.Equal(4, Content.Asset<IntVariable>("current_level_index").Value);
    }

    /// The end of a level closes the settings with all that lies over them.
    [Fact]
    public void A_restore_leads_home_also_when_its_popup_has_gone_meanwhile()
    {
        files.Put(30, 0);
        Open<BackupDataPopup>();
        Tap("restore");
        Tap("go");
        // Takes the popup away between the restore and the last "ok", so the way home may not
        // depend on it.
        game.Driver.Find<BackupDataView>().SceneObject.DestroyNow();
        var home = game.Driver.Find<MenuController>();
        Tap("ok");
        // The comparison with null turns true once the old home object is destroyed, which proves
        // that the scene was really loaded again.
        game.Driver.RunUntil(() => home == null && !SceneLoader.IsChanging, "home has begun afresh");
    }

    [Theory, InlineData("save"), InlineData("restore")]
    public void A_failure_is_told_and_changes_nothing(string button)
    {
        files.Put(30, 0);
        // Only Load fails with this. The "save" button meets it too, because a backup looks at the
        // stored state before it writes.
        files.Failure = OnlineFailure.Unreachable;
        Open<BackupDataPopup>();
        Tap(button);
        Assert.True(Shows<NotificationView>());
        Tap("ok");
        Assert.False(IsBlocked);
        Assert.Equal((30, 9), (files.Level, Content.Asset<IntVariable>("current_level_index").Value));
    }

    [Fact]
    public void An_answer_that_comes_after_the_player_has_left_opens_nothing()
    {
        var platform = new SlowPlatform();
        OutsideServices.Platform = platform;
        Open<ChoosePlatformLoginPopup>();
        Tap("sign in");
        // The blocker lies over the popup while the sign-in waits, so the button is clicked
        // directly.
        Tap("close", underBlocker: true);
        // The answer arrives only now, with the popup closed, and must not bring up another one.
        platform.Code.SetResult("late");
        game.Driver.Run(2);
        Assert.Empty(Popups.Popups);
    }

    [Fact]
    public void Without_an_answer_the_player_is_told_and_can_leave()
    {
        OutsideServices.Platform = new SlowPlatform();
        Open<ChoosePlatformLoginPopup>();
        Tap("sign in");
        // The code never arrives here, so only a time limit of the game itself can bring the
        // message, and it has to have passed by now.
        game.Driver.Run(11);
        Assert.True(Shows<NotificationView>());
        Tap("ok");
        Assert.Empty(Popups.Popups);
    }

    [Fact]
    public void The_key_shows_when_asked_for_and_can_be_replaced_by_another_or_a_new_one()
    {
        var platform = new SlowPlatform { Key = new TheKey() };
        OutsideServices.Platform = platform;
        Open<BackupDataPopup>();
        var shown = game.Driver.Find("inset").Transform.Find("text")!.GetComponent<Text>()!;
        // The key "MINE" is shown in two lines, so its second half "NE" is what would give it
        // away.
        Assert.DoesNotContain("NE", shown.Value);
        Tap("show");
        Assert.Equal("MI\nNE", shown.Value);

        Tap("change");
        Tap("if other/go");
        var (unknown, other) = (Secret.NewPlayerKey(), Secret.NewPlayerKey());
        // No key is known yet, so Use refuses this one, and the old key must survive the attempt.
        Type(unknown);
        Assert.True(Shows<NotificationView>());
        Tap("ok");
        Assert.Equal("MINE", platform.Key.Text);

        ((TheKey)platform.Key).Known = other;
        Type(other);
        Tap("ok");
        Assert.Equal(other, platform.Key.Text);
        // Having shown the old key doesn't count for the new one: its first five characters must
        // be hidden again.
        Assert.DoesNotContain(other[..5], shown.Value);

        Tap("change");
        Tap("if new/go");
        Tap("ok");
        Assert.Equal("NEW", platform.Key.Text);
        Assert.IsType<BackupDataPopup>(Assert.Single(Popups.Popups).Value);

        void Type(string key)
        {
            var field = game.Driver.Find<InputField>();
            field.Text = "";
            game.Driver.Tap(field.SceneObject);
            // Typed in small letters, while the test expects the key as it was created: the game
            // has to restore the capitals before it uses it.
            game.Driver.Game.InputQueue.Text(key.ToLowerInvariant());
            game.Driver.Run(0.1f);
            Tap("use");
        }
    }

    bool IsBlocked => game.Driver.Find<BackupDataView>().Transform.Find("block")!.SceneObject.ActiveSelf;

    static bool Shows<T>() where T : View => Runtime.Current.Scenes.FindFirst<T>() != null;

    /// <summary>
    /// The file is read as text and encoded again as UTF-16, the form in which SavedState.Read
    /// takes its bytes here.
    /// </summary>
    int SavedLevel(string file) => SavedState.Read(
        Encoding.Unicode.GetBytes(File.ReadAllText(Path.Combine(game.Folder, file))))!.Level;

    void Open<T>() where T : Popup
    {
        // The popup is found by the name of its type, so the two must stay the same.
        game.Driver.Game.AsGame(() => Popups.Push<T>(typeof(T).Name, playAnimation: true));
        game.Driver.Run(1);
    }

    /// A blocker doesn't lie over what the test wants to press all the same.
    void Tap(string button, bool underBlocker = false)
    {
        // A name alone is searched in the whole game. "if other/go" first finds "if other" and
        // then "go" beneath it, which tells apart buttons of the same name. Further parts would be
        // ignored.
        var path = button.Split('/');
        var target = game.Driver.Find(path[0]);
        if (path.Length > 1) target = target.Transform.Find(path[1])!.SceneObject;
        if (underBlocker) game.Driver.Game.AsGame(() => target.GetComponent<Button>()!.Click());
        else game.Driver.Tap(target);
        game.Driver.Run(1.5f);
    }

    sealed class SavedFiles : IPlayerFiles
    {
        /// <summary>
        /// Empty until the first Put, which therefore has to come before anything reads or saves.
        /// </summary>
        SavedFile file;

        internal OnlineFailure? Failure;
        internal Action? BeforeSave;
        internal int Level => SavedState.Read(file.Content)!.Level;
        public bool AreLocal => true;

        /// <summary>
        /// Takes a level counted from 1 and writes the index below it, so Put(5, 0) saves index 4
        /// and Level gives 5 again. Each call raises the version, which makes an earlier Load
        /// outdated.
        /// </summary>
        internal void Put(int level, int coins) => file = new(Encoding.Unicode.GetBytes(JsonSerializer.Serialize(
            new Dictionary<string, string>
            {
                ["current_level_index"] = $"{level - 1}", ["total_achieved_coin"] = $"{coins}",
                ["daily_show_time"] = JsonSerializer.Serialize(DateTime.Now),       // else the gift opens at home
            })),
            (file?.Version ?? 0) + 1, DateTimeOffset.UnixEpoch);

        public Task<SavedFile> Load(string key) => Failure is { } failure
            ? Task.FromException<SavedFile>(new OnlineException(failure, "no answer")) : Task.FromResult(file);

        public Task<long> Save(string key, byte[] content, long versionSeen)
        {
            // Has to run before the versions are compared, or a write from elsewhere would go
            // unnoticed.
            BeforeSave?.Invoke();
            if (versionSeen != file.Version)
                return Task.FromException<long>(new OnlineException(OnlineFailure.Outdated, "another one was faster"));
            file = new(content, versionSeen + 1, DateTimeOffset.UnixEpoch);
            return Task.FromResult(file.Version);
        }
    }

    sealed class SlowPlatform : IGamePlatform
    {
        /// <summary>
        /// Stays open until a test sets its result; a test that never does so has a service without
        /// an answer.
        /// </summary>
        internal readonly TaskCompletionSource<string> Code = new();

        public bool IsSignedIn => true;
        public bool IsAskingPlayer => false;
        public IPlayerKey? Key { get; init; }
        public Task<bool> SignInSilently() => Task.FromResult(true);
        public Task<bool> SignInWithPrompt() => Task.FromResult(true);
        public Task<string> RequestServerCode() => Code.Task;
    }
    sealed class TheKey : IPlayerKey
    {
        /// <summary>
        /// The only key that Use accepts. While it is null each key is refused, and the text stays
        /// unchanged.
        /// </summary>
        internal string? Known;

        public string? Text { get; private set; } = "MINE";

        public Task Renew()
        {
            Text = "NEW";
            return Task.CompletedTask;
        }

        public Task Use(string key)
        {
            if (key != Known)
                return Task.FromException(new OnlineException(OnlineFailure.Missing, "nobody plays with it"));
            Text = key;
            return Task.CompletedTask;
        }
    }
}
