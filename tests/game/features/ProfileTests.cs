/*
 * Plays through the profile popups as a player would and compares the labels, pictures and saved
 * values that result. The test class starts one game per test case, because xUnit creates a new
 * instance for each, and Dispose ends it. Show opens a popup by name, Tap presses something inside
 * the panel of a given view, and both let the game run afterwards, so the next step finds its view
 * in place.
 */
using System.IO;
using System.Linq;
using System.Text.Json;
using Lavafall.Online;

namespace Lavafall.Game.Tests;

/// Who the player is: his name, his country and his portrait.
public sealed class ProfileTests : IDisposable
{
    readonly TestGame game = new(saved: new() { ["current_level_index"] = "19", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true" });

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_player_gives_himself_a_name_a_country_and_a_portrait()
    {
        Rename();
        // Read before anything is typed: the field already holds a suggested name, and confirming
        // it unchanged must save just that.
        var name = game.Driver.Find<InputField>().Text;
        Tap<RenameView>("country");
        // The third cell has to be the country with the code AX, as the flag and the saved code
        // below expect.
        game.Driver.Tap(game.Driver.Game.Scenes.FindAll<CountryElementCell>()[2].SceneObject);
        game.Driver.Run(1);
        Tap<RenameView>("ok");
        Tap<UserProfileView>("portrait");
        game.Driver.Tap(Portraits[2].SceneObject);
        // The portrait needs no confirmation: it is taken at the tap, and closing the view keeps
        // it.
        Tap<AvatarView>("close");

        var profile = game.Driver.Find<UserProfileView>().Transform;
        Assert.Equal(name, profile.Find("panel/player/name")!.GetComponent<Text>()!.Value);
        Assert.Equal("flags/ax", profile.Find("panel/player/flag")!.GetComponent<Image>()!.Sprite!.Name);
        Assert.Equal("avatars/explorer", profile.Find("panel/portrait/face")!.GetComponent<Image>()!.Sprite!.Name);
        Assert.Equal("avatars/explorer", HomePortrait);

        // The screen alone would not prove that the choice lasts, so the saved values are checked
        // too, with the quotation marks that texts have there.
        var saved = game.OnDisk();
        Assert.Equal(($"\"{name}\"", "\"AX\"", "\"avatar_explorer\""),
            (saved["key_use_name"], saved["country_code"], saved["key_avatar_id"]));
    }

    /// <summary>
    /// Spaces around a name are cut before counting, so "  ab  " has two letters and is refused.
    /// The divider # is dropped: "A#n#n" becomes "Ann". A letter is what a reader sees as one, so a
    /// family emoji counts once although it takes 11 UTF-16 units.
    /// </summary>
    [Theory]
    [InlineData("ab", null), InlineData("   ", null), InlineData("  ab  ", null), InlineData("1234567890123", null)]
    [InlineData("abc", "abc"), InlineData("123456789012", "123456789012"), InlineData(" Ann ", "Ann")]
    [InlineData("A#n#n", "Ann"), InlineData("नमस्ते दोस्तो", "नमस्ते दोस्तो")]
    [InlineData("👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦",
        "👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦")]
    public void A_name_has_3_to_12_letters_and_no_divider(string typed, string? saved)
    {
        Rename();
        var field = game.Driver.Find<InputField>();
        // Removes the suggested name, to which the typed text would otherwise be added.
        field.Text = "";
        // Goes the way of the keyboard, so the field's own rules apply; the text arrives only when
        // the game runs.
        game.Driver.Game.InputQueue.Text(typed);
        game.Driver.Run(0.1f);
        var ok = game.Driver.Find<RenameView>().Transform.Find("panel/ok")!;
        Assert.Equal(saved != null, ok.GetComponent<Button>()!.Interactable);
        if (saved == null) return;
        Tap<RenameView>("ok");
        Assert.Equal(saved, UserData.GetCurrentName());
        // A name travels with its country behind the divider, as in "Ann#VN", and this joined form
        // has to be accepted as well. A # within the name would make it ambiguous.
        Assert.True(PlayerName.IsPossible($"{saved}#VN"));
    }

    /// A letter with marks without end is one letter to a reader.
    [Fact]
    public void A_name_that_the_service_would_refuse_is_none() =>
        Assert.False(PlayerNames.IsGood("Ann" + new string('\u0301', 300)));

    [Fact]
    public void A_locked_portrait_tells_its_level_and_is_not_taken()
    {
        game.Driver.Game.AsGame(() => UserData.SetCurrentName("Ann"));
        Show("UserProfilePopup");
        Tap<UserProfileView>("portrait");
        game.Driver.Tap(Portraits[4].SceneObject);              // after level 20; 19 are passed
        Assert.Equal("Comes after level 20", game.Driver.Find<AnswerBubble>().SceneObject.GetComponentInChildren<Text>()!.Value);
        Assert.Equal("avatars/king", HomePortrait);
        // The one before it is open at this level and is taken at once, which shows that the
        // refusal above was due to the level.
        game.Driver.Tap(Portraits[3].SceneObject);
        Assert.Equal("avatars/knight", HomePortrait);
    }

    /// The wizard after level 20.
    [Fact]
    public void A_portrait_that_has_opened_calls_until_the_player_has_looked()
    {
        game.Driver.Game.AsGame(() => UserData.SetCurrentName("Ann"));
        Look(isMarked: true);                                   // the knight
        Look(isMarked: false);
        // Raising the level is not enough: the home scene is loaded again so that it meets the new
        // value.
        Content.Asset<IntVariable>("current_level_index").Value = 20;
        game.Driver.Game.AsGame(() => Content.Asset<ScriptableEventString>("change_scene").Raise("menu"));
        game.Driver.Run(2);
        game.Driver.Game.AsGame(() => PopupContainer.Main.Pop(playAnimation: false));        // the missions begin
        game.Driver.Run(1);
        Look(isMarked: true);
        Look(isMarked: false);

        // Checks the mark first and visits the portraits afterwards, since the visit is what
        // clears it. That is why each call with true is followed by one with false.
        void Look(bool isMarked)
        {
            Show("UserProfilePopup");
            Assert.Equal(isMarked, game.Driver.Find<UserProfileView>().Transform.Find("panel/portrait/badge")!.SceneObject.ActiveSelf);
            Tap<UserProfileView>("portrait");
            Tap<AvatarView>("close");
            Tap<UserProfileView>("close");
        }
    }

    [Fact]
    public void What_hangs_at_home_only_now_and_then_is_always_found_in_the_profile()
    {
        var home = Content.Asset<Home>("home").Scene!;
        // Makes sure that the wardrobe is really hidden at home; otherwise its door in the profile
        // would prove nothing.
        Assert.False(home.Find("OutfitPage")!.SceneObject.ActiveSelf);
        Show("UserProfilePopup");
        // Both sides are sorted, so the order of the doors is free, but a missing, additional or
        // doubled one fails.
        Assert.Equal(
            home.Entries.FindAll(entry => entry.IsOpen && entry.GetComponent<GoesWhenTaken>() != null).Select(entry => entry.Title).Order(),
            game.Driver.Game.Scenes.FindAll<ProfileDoor>().Select(door => door.Transform.Find("name")!.GetComponent<Text>()!.Value).Order());
        Tap<UserProfileView>("doors/wardrobe");
        game.Driver.RunUntil(() => OutfitPage.Shown != null, "the wardrobe is open");
    }

    [Fact]
    public void Every_throw_of_the_dice_is_a_valid_name()
    {
        var names = Content.Asset<NameList>("player_names").Names;
        // The longest suggestion has 10 characters and so stays below the 12 that a player may
        // type.
        Assert.True(names.Count >= 120);
        Assert.All(names, name => Assert.InRange(name.Length, 3, 10));
    }

    /// <summary>
    /// Searched anew at each use, so it finds portraits only while their view is open. The tests
    /// rely on the order: 2 is the explorer, 3 the knight, 4 the first that is locked at the start.
    /// </summary>
    AvatarItem[] Portraits => [.. game.Driver.Game.Scenes.FindAll<AvatarItem>()];

    string HomePortrait => game.Driver.Find<MenuButtonAvatar>().Transform.Find("face")!.GetComponent<Image>()!.Sprite!.Name;

    void Show(string what)
    {
        // Lets the scene get ready before the popup is opened over it.
        game.Driver.Run(1);
        game.Show(what, 2);
    }

    void Rename()
    {
        Show("UserProfilePopup");
        Tap<UserProfileView>("player/edit");
    }

    /// <summary>
    /// The path starts below "panel", and the view must already be open.
    /// </summary>
    void Tap<T>(string path) where T : View
    {
        game.Driver.Tap(game.Driver.Find<T>().Transform.Find("panel/" + path)!.SceneObject);
        game.Driver.Run(2);
    }
}
