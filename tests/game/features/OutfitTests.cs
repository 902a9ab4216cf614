/*
 * Checks what the king wears by starting a TestGame from chosen saved values, acting on it and
 * comparing the result. Wearing builds the saved entries for a whole look, Outfits tells which
 * piece is worn or unlocked, and Worn reads the picture that a skeleton really shows, so both the
 * state and the drawing are covered. Calls that change the game from outside go through AsGame or
 * a tap, and mostly need a Driver.Run before their effect on the scene can be read.
 */
namespace Lavafall.Game.Tests;

/// What the king wears: everything fits, and he keeps it on whatever happens to him.
public sealed class OutfitTests
{
    /// <summary>
    /// The bare names are joined in two ways: "pirate" becomes "pirate_hat" for a piece and
    /// "pirate-hat" for a skin. A look added here is tested in a whole level and against each other
    /// look.
    /// </summary>
    static readonly string[] looks = ["royal", "explorer", "ski", "pirate", "winter", "wizard", "hero", "jester", "dark", "sun"];

    /// <summary>
    /// Asked for anew at each use rather than kept, so a test that starts a second game reads the
    /// outfits as they are then.
    /// </summary>
    static CharacterOutfitContainer Outfits => Content.Asset<CharacterOutfitContainer>("outfits");

    /// <summary>
    /// The names carry quotation marks of their own because texts are saved quoted, while numbers
    /// and booleans are saved bare. Each call builds a new dictionary, so a test may change one
    /// entry without touching another test.
    /// </summary>
    static Dictionary<string, string> Wearing(string look) => new()
    {
        ["character_skin_hat"] = $"\"{look}_hat\"", ["character_skin_shirt"] = $"\"{look}_shirt\"",
        ["character_skin_shoes"] = $"\"{look}_shoes\"",
    };

    /// <summary>
    /// A slot that shows nothing gives an empty text instead of null, which lets the names of two
    /// slots be joined.
    /// </summary>
    static string Worn(Skeleton figure, string part) => figure.Worn(figure.Data.FindSlot(part))?.Picture?.Name ?? "";

    public static TheoryData<string> Looks => [.. looks];

    [Theory, MemberData(nameof(Looks))]
    public void The_king_wins_a_level_in_each_look(string look)
    {
        using var game = new TestGame(3, saved: Wearing(look));
        // No skin is needed for "royal": there the result goes unused and the expected torso is
        // the picture of the rig itself.
        var skin = Array.Find(Content.Asset<SkinSet>("outfit_skins").Skins, skin => skin.Name == look + "-shirt")!;
        // For the other looks the second entry of the shirt's skin has to be the torso, since its
        // name is compared with that slot.
        var shirt = look == "royal" ? "rigs/king/torso" : skin.Wear[1].Name;
        var figure = game.Driver.Find<KingCharacter>().SceneObject.GetComponentInChildren<SkeletalAnimation>()!;
        Assert.Equal(shirt, Worn(figure.GetSkeleton(), "torso"));
        Assert.Equal(ELevelState.LEVEL_WIN,
            ProofRound.Play(game.Driver, () => ProofPlayer.Play(game.Driver.Find<LevelProof>().Win)));
        // After the win another figure stands in the UI with a skeleton of its own. It must have
        // the same shirt and yet the happy head, so the clothes may not replace the face.
        game.Driver.Run(2);
        var victor = game.Driver.Find<KingCharacterUIOutfit>().GetComponent<SkeletalGraphic>()!.GetSkeleton();
        Assert.Equal((shirt, "rigs/king-happy/head"), (Worn(victor, "torso"), Worn(victor, "head")));
    }

    /// Each piece replaces the same parts, or the one before it would show from below.
    [Fact]
    public void Of_two_pieces_of_a_kind_only_the_later_one_shows()
    {
        using var game = new TestGame(scene: "stage");
        var data = Content.Asset<SkeletonAsset>("king_rig").Data;
        // Without "royal" nine looks remain, so 3 kinds with 9 × 9 pairs make 243 comparisons, a
        // piece over itself included.
        foreach (var kind in new[] { "hat", "shirt", "shoes" })
            foreach (var below in looks)
                foreach (var above in looks)
                {
                    if (above == "royal" || below == "royal") continue;     // brings nothing, and is never laid over another
                    var (both, alone) = (new Skeleton(data), new Skeleton(data));
                    var skin = new Skin("both");
                    // The order matters: what is added later wins where both skins fill the same
                    // place. If the lower hat had a part that the upper one lacks, that part would
                    // stay in the joined skin and differ from the upper hat alone.
                    skin.AddSkin(data.GetSkin($"{below}-{kind}"));
                    skin.AddSkin(data.GetSkin($"{above}-{kind}"));
                    (both.Skin, alone.Skin) = (skin, data.GetSkin($"{above}-{kind}"));
                    // The slots take up their pictures from the skin here, so this has to follow
                    // the assignment of the skins.
                    both.SetSlotsToSetupPose();
                    alone.SetSlotsToSetupPose();
                    // All slots are compared, not just those of the kind, and one that is empty in
                    // one figure must be empty in the other.
                    for (var i = 0; i < data.Slots.Count; i++) Assert.Equal(alone.Worn(i)?.Picture, both.Worn(i)?.Picture);
                }
    }

    [Fact]
    public void He_keeps_his_clothes_under_armour_and_with_a_weapon_and_every_face()
    {
        using var game = new TestGame(scene: "stage", saved: Wearing("pirate"));
        var king = TestGame.Put("knightly_king", default);
        game.Driver.Run(0.1f);
        var look = king.GetComponentInChildren<SkeletalAnimation>()!;
        // The same skeleton is read to the end, so each change of clothes has to reach this figure
        // and not a new one.
        var (figure, outfit) = (look.GetSkeleton(), king.GetComponent<KingOutfitModifier>()!);
        // A headpiece sits in either the hat slot or the crown slot. Joined, they give one name;
        // if both were filled, two names would run together and the comparison would fail.
        string[] Clothes() => [Worn(figure, "hat") + Worn(figure, "crown"), Worn(figure, "torso"), Worn(figure, "foot_front")];
        string[] pirate = ["hat", "torso", "foot_front"];
        pirate = Array.ConvertAll(pirate, part => "rigs/explorer-outfit-pirate/" + part);
        Assert.Equal(pirate, Clothes());

        king.GetComponent<KingCharacterState>()!.SetBaseballState();
        // Each animation may set slots of its own, so hat and bat are looked at while it plays,
        // and all the clothes once more after the last.
        foreach (var animation in new[] { "scare", "ouch", "die-fire", "attack-bat" })
        {
            look.AnimationName = animation;
            game.Driver.Run(0.1f);
            Assert.Equal((pirate[0], "rigs/weapon-bat"), (Worn(figure, "hat"), Worn(figure, "weapon")));
        }
        Assert.Equal(pirate, Clothes());

        // Armour covers only head and torso, so the shoes must still be the pirate's.
        outfit.AddChestAndArmor();
        Assert.Equal(["rigs/king-armour-helmet", "rigs/king-armour-chest/torso", pirate[2]], Clothes());
        // The winter clothes replace all three parts, the armour put on just before included.
        outfit.SetNoelSkins();
        Assert.Equal(["rigs/king-winter/crown", "rigs/king-winter/torso", "rigs/king-winter/foot_front"], Clothes());
        // Leads back to the saved pirate look, with nothing left of helmet, chest or winter
        // clothes.
        outfit.BuildBaseSkin();
        Assert.Equal(pirate, Clothes());
    }

    [Fact]
    public void The_festive_king_changes_into_his_costume()
    {
        using var game = new TestGame(scene: "stage", saved: Wearing("pirate"));
        var figure = TestGame.Put("festive_king", default).GetComponentInChildren<SkeletalAnimation>()!.GetSkeleton();
        // The two checks enclose the moment of the change: at 1.4 he still wears the player's
        // shirt, at 1.6 the costume.
        game.Driver.Run(1.4f);
        Assert.Equal("rigs/explorer-outfit-pirate/torso", Worn(figure, "torso"));
        game.Driver.Run(0.2f);
        Assert.Equal(("rigs/king-winter/torso", "rigs/king-winter/crown"), (Worn(figure, "torso"), Worn(figure, "crown")));
    }

    [Fact]
    public void Old_clothes_stay_the_player_s_and_unknown_ones_give_way_to_the_free()
    {
        using var game = new TestGame(scene: "stage", saved: new()
        {
            ["king_super"] = "true", ["character_skin_shirt"] = "\"king_super\"", ["character_skin_hat"] = "\"gone\"",
        });
        // The saved name "king_super" is no longer that of a piece: it has to lead to the hero's
        // shirt, and the ownership saved under it has to come along.
        var shirt = Outfits.Worn(OutfitType.Shirt)!;
        Assert.Equal(("hero_shirt", true), (shirt.Guid, shirt.Value.isUnlocked));
        // "gone" leads to no piece, so the king's own hat takes its place.
        Assert.Equal("royal_hat", Outfits.Worn(OutfitType.Hat)!.Guid);
        // A piece that the saved state doesn't mention must stay locked, or the old names would
        // open too much.
        Assert.False(Content.Asset<OutfitUnitVariable>("winter_shirt").Value.isUnlocked);
    }

    /// What the player has put together stays, and nothing mixes by itself. The shoes are the king's own, or a pirate's.
    [Theory]
    [InlineData("royal", "royal", "ski_shoes", true)]
    [InlineData("jester", "royal", "jester_shoes", true)]
    [InlineData("jester", "royal", "ski_shoes", false)]
    [InlineData("jester", "pirate", "ski_shoes", false)]
    [InlineData("jester", "jester", "ski_shoes", false)]
    public void What_is_won_is_put_on_in_place_of_his_own_and_with_its_look(string look, string shoes, string won, bool isPutOn)
    {
        // Two conditions decide. The shoes worn must be the king's own, and the new ones must suit
        // the rest: ski shoes go with royal clothes and jester shoes with a jester, but ski shoes
        // would mix with a jester, so they stay off.
        var saved = Wearing(look);
        saved["character_skin_shoes"] = $"\"{shoes}_shoes\"";
        using var game = new TestGame(scene: "stage", saved: saved);
        var piece = Content.Asset<OutfitUnitVariable>(won);
        game.Driver.Game.AsGame(() => Outfits.Give(piece));
        // A piece counts as new exactly when it was not put on; worn at once, it needs no mark.
        Assert.Equal((isPutOn ? won : $"{shoes}_shoes", !isPutOn), (Outfits.Worn(OutfitType.Shoe)!.Name, piece.IsNew));
        Assert.Equal($"{look}_hat", Outfits.Worn(OutfitType.Hat)!.Name);
    }

    [Theory, InlineData("royal", true), InlineData("pirate", false)]
    public void A_whole_look_is_put_on_when_its_last_piece_comes_but_takes_off_nothing_that_the_player_has_chosen(string worn, bool isPutOn)
    {
        // Hat and shirt of the ski look are owned but not worn, so the shoes given below complete
        // it.
        using var game = new TestGame(scene: "stage", saved: new(Wearing(worn)) { ["ski_hat"] = "true", ["ski_shirt"] = "true" });
        var shoes = Content.Asset<OutfitUnitVariable>("ski_shoes");
        game.Driver.Game.AsGame(() => Outfits.Give(shoes));
        // Over the king's own clothes the whole look goes on, hat and shirt too. Over the pirate's
        // nothing changes, not even the shoes.
        AssertWorn(isPutOn ? "ski" : worn);
        if (isPutOn) return;
        // What doesn't happen by itself the player can still ask for: one press on "wear" puts on
        // all three pieces, not only the shoes that were won.
        game.Driver.Game.AsGame(() => WonOutfitShow.Open(shoes));
        game.Driver.Run(1);
        game.Tap("wear");
        AssertWorn("ski");

        static void AssertWorn(string look)
        {
            foreach (var (kind, piece) in ((OutfitType, string)[])[(OutfitType.Hat, "hat"), (OutfitType.Shirt, "shirt"), (OutfitType.Shoe, "shoes")])
                Assert.Equal($"{look}_{piece}", Outfits.Worn(kind)!.Name);
        }
    }

    [Fact]
    public void The_last_piece_of_a_look_brings_one_chest_and_what_the_king_wears_calls_nobody()
    {
        using var game = new TestGame(scene: "stage", saved: new() { ["ski_hat"] = "true", ["ski_shirt"] = "true" });
        var chests = Content.Asset<ChestRewardDataSO>("chest_reward_data");
        var shoes = Content.Asset<OutfitUnitVariable>("ski_shoes");
        Assert.Null(chests.Next);
        // The second gift brings a piece that is already owned and must add no further chest. A
        // single RemoveNext below therefore has to leave none.
        for (var i = 0; i < 2; i++) game.Driver.Game.AsGame(() => Outfits.Give(shoes));
        Assert.Equal((300, false), (chests.Next!.CoinReward, shoes.IsNew));
        chests.RemoveNext();
        Assert.Null(chests.Next);
    }

    [Fact]
    public void A_look_that_a_video_completes_brings_its_chest_too()
    {
        // Only the hat is missing from the winter look, so the piece got through the offer
        // completes it.
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "13", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["winter_shirt"] = "true", ["winter_shoes"] = "true",
        });
        game.Driver.Run(1);
        game.Show("OutfitPage");
        // The call is not waited for, so the game has to run before the sheet holds the hats.
        game.Driver.Game.AsGame(() => game.Driver.Find<OutfitView>().ShowKind(OutfitType.Hat).Forget());
        game.Driver.Run(1);
        var hats = game.Driver.Find<OutfitPiecesSheet>().SceneObject.GetComponentsInChildren<OutfitItem>();
        // The items carry no name to search by here, so the place in the list serves as the place
        // in the sheet: both must keep the same order.
        var hat = hats[Array.FindIndex(Outfits.Kind(OutfitType.Hat).list, hat => hat.Guid == "winter_hat")];
        // Invokes the handler itself, so it doesn't matter whether the hat is within view.
        game.Driver.Game.AsGame(hat.GetComponent<Button>()!.OnClick.Invoke);
        game.Driver.Run(1);
        game.Tap("offer");
        Assert.Equal(300, Content.Asset<ChestRewardDataSO>("chest_reward_data").Next!.CoinReward);
    }

    [Fact]
    public void Only_what_coins_can_buy_calls_for_coins()
    {
        using var game = new TestGame(scene: "stage");
        Assert.Equal(200, Outfits.MinCoinNeedUpgrade());
        // Pieces that are opened in other ways stay as they are. With every coin piece unlocked
        // the answer must be the huge number, which means that no amount of coins calls the
        // player.
        foreach (var kind in Outfits.outfits)
            foreach (var outfit in kind.list)
                if (outfit.Value.unlockType == OutfitUnlockType.Coin) outfit.Unlock();
        Assert.Equal(1_000_000_000, Outfits.MinCoinNeedUpgrade());
    }

    [Fact]
    public void A_piece_is_tried_on_first_and_paid_once_and_stays_on_when_the_game_is_killed()
    {
        var saved = new Dictionary<string, string>
        {
            ["current_level_index"] = "13", ["user_current_coin"] = "1700", ["IS_SHOW_TUTORIAL_DECOR"] = "true",
        };
        // The block ends the first game before the second one starts from what it had saved.
        using (var game = new TestGame(saved: saved))
        {
            game.Driver.Run(1);
            game.Show("OutfitPage");
            var hats = game.Driver.Find<OutfitPiecesSheet>().SceneObject.GetComponentsInChildren<OutfitItem>();
            game.Driver.Tap(hats[Array.FindIndex(Outfits.Kind(OutfitType.Hat).list, hat => hat.Guid == "ski_hat")].SceneObject);
            game.Driver.Run(1);
            // After the first tap the hat is only tried on: no coin is gone, and the outfits still
            // name the royal hat.
            Assert.Equal((1700, "royal_hat"), (UserData.GetCurrentCoin(), Outfits.Worn(OutfitType.Hat)!.Guid));
            var buy = game.Driver.Find("offer");
            game.Driver.Tap(buy);
            // The second tap follows without a run in between, as from an impatient player, and
            // must not be charged.
            game.Driver.Tap(buy);
            // Read while the game is still running, so anything that would only be written at an
            // orderly end is missing, as after a kill.
            saved = game.OnDisk();
        }
        using var next = new TestGame(saved: saved);
        next.Driver.Run(1);
        // 1700 less one price of 500 leaves 1200; paid twice, it would be 700.
        Assert.Equal((1200, "ski_hat"), (UserData.GetCurrentCoin(), Outfits.Worn(OutfitType.Hat)!.Guid));
        var king = next.Driver.Find<KingCharacterUIOutfit>().GetComponent<SkeletalAnimation>()!.GetSkeleton();
        Assert.Equal("rigs/explorer-outfit-winter/hat", Worn(king, "hat"));
    }

    /// There are more hats than find room.
    [Fact]
    public void The_wardrobe_opens_where_the_worn_hat_hangs()
    {
        using var game = new TestGame(saved: new() { ["current_level_index"] = "13", ["stargazer_hat"] = "true", ["character_skin_hat"] = "\"stargazer_hat\"" });
        game.Driver.Run(1);
        game.Show("OutfitPage");

        var sheet = game.Driver.Find<OutfitPiecesSheet>();
        // Takes the last item for the worn hat, so the stargazer's must stay at the end of the
        // list for this test to mean anything.
        var place = sheet.SceneObject.GetComponentsInChildren<OutfitItem>()[^1].Transform.Position2D;
        Assert.True(((UIRect)sheet.Transform).Contains(place), $"It hangs at {place}.");
    }

    [Theory, InlineData("pin"), InlineData("key_pin"), InlineData("fire_pin")]
    public void All_pins_wear_what_the_player_has_bought(string pin)
    {
        using var game = new TestGame(scene: "stage", saved: new() { ["pin_candy"] = "true", ["character_skin_pin"] = "\"pin_candy\"" });
        Assert.Contains("pieces/pin-skin-candy", TestGame.Put(pin, default).GetComponentsInChildren<SpriteRenderer>().ConvertAll(look => look.Sprite?.Name));
    }

    [Theory, InlineData("pins", OutfitType.Pin), InlineData("skins", OutfitType.Shoe)]
    public void The_suitcases_lead_to_what_is_new_in_the_wardrobe_which_closes_into_home(string button, OutfitType kind)
    {
        // The wizard's shoes are owned but not worn, which makes the shoes the kind with something
        // new, and "skins" has to open there.
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "13", ["wizard_shoes"] = "true", ["LUCKY_FREE_ITEM_TIME"] = $"\"{DateTime.Now:yyyy-MM-dd HH:mm:ss}\"",
        });
        game.Driver.Run(1);
        game.Show("LuckyWheelPopup");
        game.Tap(button, 2);
        Assert.Equal(kind, OutfitPage.Shown!.View.currentOutfitType);
        game.Tap("back", 2);
        Assert.Null(OutfitPage.Shown);
        // The popup with the suitcases must be gone as well, not lie there again once the wardrobe
        // closes.
        Assert.Empty(PopupContainer.Main.Popups);
    }
}
