/*
 * Pulls pins by calling Move, as a finger on them would, and runs the board to see where they go,
 * what they touch and what they report. IsMove tells that a pin is under way, IsMoved that it has
 * left; one that is blocked comes back with both false. In these tests 2.1 seconds are enough for
 * a pin to leave the board. Move may come again in each frame while a finger rests, so several
 * tests count clicks, sounds or hints against the number of calls.
 */
namespace Lavafall.Game.Tests;

public class PinTests
{
    [Fact]
    public void A_pin_that_runs_into_another_comes_back_and_can_be_pulled_again()
    {
        using var board = new TestBoard();
        var pin = board.Put<PinNormal>("pin");
        // An unturned pin leaves to the left, and this one stands upright across that way.
        var other = board.Put("pin", -5.5f, 0, turn: 90);
        var clicks = 0;
        pin.ActionClick += _ => clicks++;
        for (var i = 0; i < 30; i++)               // the finger rests on it
        {
            pin.Move(default);
            board.Driver.RunFrame();
        }
        // Thirty calls, one click: calls that come while the pin is on its way count for nothing.
        Assert.Equal(1, clicks);
        board.Driver.Run(3);
        Assert.Equal((false, false, 0f), (pin.IsMoved, pin.IsMove, MathF.Round(pin.Transform.Position.X, 3)));

        // With the way free, the same call takes the pin out. That makes the second click, and the
        // pin's object is switched off at the end.
        other.SetActive(false);
        pin.Move(default);
        board.Driver.Run(2.1f);
        Assert.Equal((2, true, false), (clicks, pin.IsMoved, pin.SceneObject.ActiveSelf));
    }

    [Fact]
    public void A_pin_throws_nothing_about_that_lies_in_its_way_out()
    {
        using var board = new TestBoard();
        // The floor's top is at -0.5 under the rock, which lies to the left, where the pin goes
        // out.
        TestGame.Build(new(-4, -1), new(3, 1));
        var (pin, rock) = (board.Put<PinNormal>("pin"), board.Put("rock", -4, 0).Transform);
        board.Driver.Run(1);
        // Taken after a second of rest, so that the rock's own settling is not put down to the
        // pin.
        var place = rock.Position2D;
        pin.Move(default);
        board.Driver.Run(1);
        Assert.InRange(Vector2.Distance(place, rock.Position2D), 0, 0.05f);
    }

    /// Their ways cross far outside, or right at their knobs.
    [Theory]
    [InlineData(-1.8f, -12, 0)]
    [InlineData(-1.6f, -22, 0.25f)]
    public void Pins_that_leave_do_not_push_each_other_back(float below, float turn, float wait)
    {
        using var board = new TestBoard();
        PinNormal[] pins = [board.Put<PinNormal>("pin", 0, below, turn: turn), board.Put<PinNormal>("pin")];
        foreach (var pin in pins)
        {
            pin.Move(default);
            // With 0 both pins set off together; with 0.25 the first has a head start and the
            // second runs after it.
            board.Driver.Run(wait);
        }
        board.Driver.Run(2.1f);
        Assert.All(pins, pin => Assert.True(pin.IsMoved));
    }

    [Theory]
    [InlineData(1, 0, 0, -1)]
    [InlineData(-1, 0, 0, 1)]                    // mirrored
    [InlineData(1, 90, 1, 0)]                    // knob below
    public void A_pin_leaves_on_the_side_of_its_knob(float scale, float turn, int isDown, int way)
    {
        using var board = new TestBoard();
        var pin = board.Put<PinNormal>("pin", turn: turn);
        pin.Transform.LocalScale = new(scale, 1, 1);
        pin.Move(default);
        board.Driver.Run(0.5f);
        var place = pin.Transform.Position2D;
        // Rounding first turns a tiny drift into 0, so that Sign gives 0 for the side on which
        // nothing moves. An unturned pin goes to (-1, 0); turned by 90 degrees that becomes (0,
        // -1), which is way 0 and isDown 1.
        Assert.Equal((way, -isDown), (MathF.Sign(MathF.Round(place.X, 2)), MathF.Sign(MathF.Round(place.Y, 2))));
    }

    /// One lies at the side of the window, one goes up to the banner, and one slants.
    [Fact]
    public void The_window_shows_each_knob_whole()
    {
        const float lowEdgeOfBanner = Screen.Height - 249;
        using var game = new TestGame(level: 12, board: """
            { "use": "level", "children": {
              "level": { "use": "pin", "at": [-3.6, 3], "PinLength": { "length": 2.4 } },
              "upright": { "use": "pin", "at": [1, 4.9], "turn": -90, "PinLength": { "length": 3 } },
              "slanting": { "use": "pin", "at": [2.9, 0], "scale": [-1, 1], "turn": 24, "PinLength": { "length": 3.4 } } } }
            """);
        Assert.All(game.Driver.Game.Scenes.FindAll<PinLength>(), pin =>
        {
            var look = pin.Transform.Find("look")!;
            // The knob is at the left end of the look, half its width from the middle. Taking that
            // point through the look's own transform makes it right for turned and mirrored pins
            // too.
            var end = look.TransformPoint(new(-look.SceneObject.GetComponent<SpriteRenderer>()!.Size.X / 2, 0));
            var place = Camera.Main!.WorldToScreen(end);
            Assert.InRange(place.X, -1, Screen.Width + 1);
            Assert.InRange(place.Y, 0, lowEdgeOfBanner);
        });
    }

    [Fact]
    public void Key_pins_are_counted_while_they_are_there()
    {
        using var board = new TestBoard();
        var count = Content.Asset<IntVariable>("key_pins");
        var seen = new List<int>();
        // The count is read at the moment of the event and must still be 2: the pin that leaves is
        // taken off only later, so a listener sees it included. The ordinary pin is in neither
        // number.
        Content.Asset<ScriptableEventNoParam>("key_pin_moved").OnRaised += () => seen.Add(count.Value);
        var pin = board.Put<PinNormal>("key_pin");
        board.Put("key_pin", 0, 2);
        board.Put("pin", 0, 4);
        Assert.Equal(2, count.Value);
        pin.Move(default);
        board.Driver.Run(2.1f);
        Assert.Equal([2], seen);
        Assert.Equal(1, count.Value);
    }

    [Theory]
    [InlineData("fire_pin", "water", 40)]
    [InlineData("fire_pin", "glacier", 20)]
    [InlineData("ice_pin", "lava", 40)]
    public void An_elemental_pin_can_be_pulled_after_enough_of_the_other_element(string kind, string element, int pieces)
    {
        using var board = new TestBoard();
        var pin = board.Put<PinElemental>(kind);
        for (var i = 1; i <= pieces; i++)
        {
            // Checked before the next piece is put down, so the last check comes after one piece
            // less than needed: with water, 39 leave the pin blocked and the 40th frees it.
            Assert.False(pin.CanMove);
            pin.Move(default);
            Assert.False(pin.IsMove);
            // Spreads the pieces along the pin instead of heaping them up: x runs from -1.2 to 1.2
            // in steps of 0.4, so i = 1 gives -0.8 and i = 7 gives -1.2.
            board.Put(element, (i % 7 - 3) * 0.4f, 0.6f);
            board.Driver.Run(0.3f);
        }
        Assert.True(pin.CanMove);
        // Once the pin is free, none of its parts keeps a tag, hidden ones included.
        Assert.DoesNotContain(pin.SceneObject.GetComponentsInChildren<Transform>(true),
            part => part.SceneObject.Tag != "Untagged");
        pin.Move(default);
        Assert.True(pin.IsMove);
    }

    [Theory, InlineData("fire_pin"), InlineData("ice_pin")]
    public void A_finger_that_rests_on_a_blocked_pin_does_not_rattle(string kind)
    {
        using var board = new TestBoard();
        var pin = board.Put<PinElemental>(kind);
        var sounds = 0;
        Content.Asset<ScriptableEventAudio>("play_sfx").OnRaised += _ => { sounds++; return AudioHandle.invalid; };
        for (var i = 0; i < 60; i++)
        {
            pin.Move(default);
            board.Driver.RunFrame();
        }
        // Sixty calls would make 120 sounds if each were answered.
        Assert.Equal(4, sounds);                 // twice, with a hiss
    }

    [Theory, InlineData("fire_pin"), InlineData("ice_pin")]
    public void Each_tap_on_a_blocked_pin_shows_what_it_needs(string kind)
    {
        using var board = new TestBoard();
        var pin = board.Put<PinElemental>(kind);
        var wish = pin.Transform.Find("wish")!.SceneObject;
        for (var tap = 1; tap <= 3; tap++)
        {
            pin.Move(default);
            // After the last tap the wish is gone within 2.2 seconds. The second check comes 2.4
            // seconds after the first tap, so that tap alone could not keep the wish up: each one
            // has to show it anew.
            board.Driver.Run(1.2f);
            Assert.True(wish.ActiveInHierarchy);
        }
        board.Driver.Run(1);
        Assert.False(wish.ActiveInHierarchy);
    }

    [Fact]
    public void A_slider_goes_to_the_other_end_of_its_track()
    {
        using var board = new TestBoard();
        var pin = board.Put<PinMove>("slider_pin");
        var slide = board.Driver.Find("slide").Transform;
        board.Driver.Run(0.5f);
        var top = slide.Position.Y;
        pin.Move(default);
        // The second call comes while the slide is already leaving, and must not send it back.
        pin.Move(default);
        board.Driver.Run(2);
        Assert.Equal(-top, slide.Position.Y, 0.02f);
        Assert.False(pin.IsMove);
    }
}
