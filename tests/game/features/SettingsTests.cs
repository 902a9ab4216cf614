/*
 * Drives the settings popup in a running game: switches, languages and credits, and the comparison
 * of versions that decides about news of an update. Most tests open the popup with OpenSettings
 * and press its parts with Tap, which takes a path below the panel.
 */
using System.IO;
using System.Text.Json;

namespace Lavafall.Game.Tests;

/// The settings popup, the languages in it, and the credits.
public sealed class SettingsTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new object for each test case, so each has a game of its own, which Dispose
    /// ends.
    /// </summary>
    readonly TestGame game = new(saved: new() { ["current_level_index"] = "1" });

    public void Dispose() => game.Dispose();

    static PopupContainer Popups => PopupContainer.Main;

    SettingView Settings => game.Driver.Find<SettingView>();

    void Tap(string name)
    {
        game.Driver.Tap(Settings.Transform.Find("panel/" + name)!.SceneObject);
        game.Driver.Run(1);
    }

    void OpenSettings()
    {
        game.Driver.Run(1);
        game.Show("setting_popup");
    }

    /// Also over a level, which stands still meanwhile.
    [Fact]
    public void What_the_player_has_chosen_is_on_the_disk_at_once()
    {
        OpenSettings();
        // Time stands still from here on, so the switches and the list of languages have to work
        // without scaled time.
        game.Driver.Game.AsGame(static () => Time.Scale = 0);
        Tap("switches/music");
        Tap("switches/sound");
        Tap("language");
        game.Driver.Tap(game.Driver.Game.Scenes.FindAll<LanguageElementCell>()[2].SceneObject);
        game.Driver.Run(1);
        Assert.False(Settings.Transform.Find("panel/languages")!.SceneObject.ActiveSelf);
        var saved = game.OnDisk();
        // This is the raw text of the save, so the language keeps its JSON quotes.
        Assert.Equal(("0.0", "0.0", "\"fr\""), (saved["music_volume"], saved["sfx_volume"], saved["language_code"]));
    }

    [Fact]
    public void The_end_of_a_level_closes_the_settings_and_what_lies_over_them()
    {
        OpenSettings();
        Tap("others/credits");
        Assert.Equal(2, Popups.OrderedPopupIds.Count);
        TestGame.Raise("win_level");
        game.Driver.Run(1);
        Assert.Empty(Popups.OrderedPopupIds);
    }

    [Fact]
    public void The_credits_scroll_to_their_end_and_wait_for_the_player()
    {
        OpenSettings();
        Tap("others/credits");
        var list = game.Driver.Find<CreditScroller>().GetComponent<ScrollView>()!;
        game.Driver.Run(5);
        var place = list.Content.AnchoredPosition.Y;
        Assert.InRange(place, 200, 600);
        game.Driver.Drag(new(540, 900), new(540, 600));
        game.Driver.Run(0.2f);
        // The list has moved at most 600 in about six seconds, so 0.2 s alone would add some 20; a
        // change of more than 100 comes from the drag.
        Assert.NotInRange(list.Content.AnchoredPosition.Y, place - 100, place + 100);
        game.Driver.Run(60);
        Assert.Equal(0, list.VerticalNormalizedPosition, 0.001f);
    }

    /// <summary>
    /// Parts are compared as numbers: 10 is more than 9, though as text 1.10 comes before 1.9. Text
    /// that is no version counts as not newer.
    /// </summary>
    [Theory]
    [InlineData("1.2.0", "1.2", true)]
    [InlineData("1.2", "1.2", false)]
    [InlineData("1.10", "1.9", true)]
    [InlineData("1.1", "1.2", false)]
    [InlineData("soon", "1.2", false)]
    [InlineData("", "1.2", false)]
    public void Only_a_newer_version_is_told_of(string offered, string own, bool isNewer) =>
        Assert.Equal(isNewer, UpdateNews.IsNewer(offered, own));
}
