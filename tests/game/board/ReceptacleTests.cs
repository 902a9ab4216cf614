/*
 * Drops coins, meals, keys and other things into the places made for them, and checks what the
 * king and the level make of it. Mouth builds a receptacle and gives the point where things go in;
 * a test puts its thing right there and runs on. The reward comes some time after the catch, so
 * several tests look both shortly before and after that moment.
 */
using Lavafall.Game.Tests.Characters;

namespace Lavafall.Game.Tests;

/// A king, and what things fall into.
public sealed class ReceptacleTests : KingStage
{
    static int Bonus => Content.Asset<IntVariable>("coin_bonus_win").Value;

    [Fact]
    public void The_first_coin_in_the_basket_wins_and_all_count()
    {
        var mouth = Mouth("coin_basket");
        var coins = new List<SceneObject>();
        for (var i = 0; i < 12; i++)
        {
            coins.Add(Put("coin", mouth.Position2D));
            Run(0.1f);
        }
        // Twelve coins at 10 each have counted 1.2 seconds after the first one, but the win is
        // still to come.
        Assert.Equal((120, 0), (Bonus, Wins));
        // Three of the twelve coins have been switched off by now.
        Assert.Equal(9, coins.FindAll(coin => coin.ActiveSelf).Count);
        Run(0.5f);
        Assert.Equal(1, Wins);
        Put("coin", mouth.Position2D);
        Run(2);
        // A coin after the win still adds its 10, but the level is not won a second time.
        Assert.Equal((130, 1), (Bonus, Wins));
    }

    [Theory]
    [InlineData(0.02f)]                 // the coin is still flying
    [InlineData(1)]
    public void A_lost_level_takes_the_win_back(float timeUntilLoss)
    {
        // Starts a little above the mouth, so that the shorter time ends before the coin is in.
        // After a second it is in, but the win has not been given yet.
        Put("coin", Mouth("coin_basket").Position2D + new System.Numerics.Vector2(0, 0.3f));
        Run(timeUntilLoss);
        Channel("lose_level").Raise();
        Run(2);
        Assert.Equal(0, Wins);
    }

    [Theory]
    [InlineData("food", 0.7f)]
    [InlineData("drink", 1.5f)]
    public void The_king_eats_what_he_gets_and_has_won(string meal, float timeInHand)
    {
        var given = Put(meal, Mouth("meal_place").Position2D);
        // Ends a tenth of a second before the meal is due to vanish: 1 second for food, 1.8 for
        // the drink.
        Run(0.1f + 0.3f + timeInHand - 0.1f);
        Assert.True(given.ActiveSelf);
        Run(0.4f);
        Assert.False(given.ActiveSelf);
        Run(3);
        Assert.Equal((1, ECharacterState.WIN), (Wins, King.State));
    }

    [Theory, InlineData("padlocked_door"), InlineData("locked_gate"), InlineData("jail_gate")]
    public void A_key_is_seen_while_it_turns(string gate)
    {
        var mouth = Mouth(gate);
        var key = Put("key", mouth.Position2D);
        Run(0.1f);
        // A picture of the gate with the same order or a higher one could cover the key.
        Assert.All(mouth.Parent!.SceneObject.GetComponentsInChildren<SpriteRenderer>(),
            picture => Assert.True(picture.SortingOrder < key.GetComponent<SpriteRenderer>()!.SortingOrder));
    }

    /// The second key comes while the first is on its way, or when the lock has long been open: that one may not close again.
    [Theory, InlineData(0.05f), InlineData(4)]
    public void A_lock_takes_one_key(float later)
    {
        var mouth = Mouth("locked_gate");
        var (lockUp, gate) = (mouth.Parent!.Find("open")!.SceneObject, mouth.Parent.Find("gate")!);
        Put("key", mouth.Position2D);
        Run(later);
        var second = Put("key", mouth.Position2D);
        // Brings both cases to 4.1 seconds after the first key, when the gate has come to rest and
        // its angle can be noted.
        Run(4 - later + 0.1f);
        var angle = gate.LocalEulerAngles.Y;
        // Four more seconds, in which a second opening or closing would show as a change of the
        // angle.
        for (var i = 0; i < 40; i++)
        {
            Run(0.1f);
            Assert.Equal((false, angle), (lockUp.ActiveSelf, gate.LocalEulerAngles.Y));
        }
        Assert.True(second.ActiveSelf);
    }

    [Fact]
    public void Only_its_own_kind_falls_into_a_receptacle_and_only_once()
    {
        var place = Mouth("hammer_place");
        // A second place on the same spot: the hammer lies in both mouths and may still be
        // collected only once.
        Mouth("hammer_place");
        var (hammer, food) = (Put("hammer", place.Position2D), Put("food", place.Position2D));
        var collected = 0;
        hammer.GetComponent<Ball>()!.ActionBallCompleted += _ => collected++;
        Run(0.5f);
        Assert.Equal((1, false), (collected, food.GetComponent<Ball>()!.IsThroughCheckBox));
        Assert.Equal(ETypeAttackCharacter.PlayerHasWeapon, King.TypeAttackCharacter());
    }

    [Fact]
    public void A_puzzle_box_shows_the_piece_that_it_got()
    {
        var piece = Put("image_piece", Mouth("puzzle_box").Position2D);
        Run(1);
        Assert.Equal(1, Wins);
        Assert.NotNull(Content.Asset<PuzzleContainer>("puzzles").PreviewChapterData);
        Run(2);
        Assert.Equal(0, piece.Transform.Position2D.Length(), 0.01f);
    }

    /// Away from the king, who would take up the things himself.
    Transform Mouth(string receptacle)
    {
        var made = Put(receptacle, new(5, 4));
        Run(0.3f);
        // Looked up only after the wait above. A receptacle that has no mouth of its own by then,
        // such as a basket, has it in the king's hand.
        return (made.Transform.Find("mouth") ?? King.Transform.Find("hand/basket/mouth"))!;
    }
}
