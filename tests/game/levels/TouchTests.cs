/*
 * Plays boards with single touches and checks what each one does: pull a pin, cut a rope, move a
 * slider, turn a ring or nothing at all. The tests differ mainly in where the finger goes down,
 * how far it goes and when it lets go, since these decide between a tap and a drag. Place turns
 * board coordinates into screen ones for the finger, and Pulled counts the pins that have reacted.
 * Some tests bring a small board of their own, so that nothing else lies near the finger.
 */
namespace Lavafall.Game.Tests.Levels;

/// The three ways in which a finger plays a level.
public sealed class TouchTests
{
    /// <summary>
    /// The camera is asked at each call, so the result holds for the present view and must be taken
    /// anew once the view has moved.
    /// </summary>
    static Vector2 Place(float x, float y) => Camera.Main!.WorldToScreen(new(x, y));

    /// <summary>
    /// A pin counts while it moves and after it has moved. Inactive ones are included, so a pin
    /// that was put away when it was out isn't lost from the count.
    /// </summary>
    static int Pulled(GameDriver player) =>
        player.Game.Scenes.FindAll<PinNormal>(includeInactive: true).FindAll(pin => pin.IsMove || pin.IsMoved).Count;

    [Fact]
    public void A_sliding_finger_pulls_every_pin_it_touches()
    {
        using var game = new TestGame(level: 2);
        var player = game.Driver;
        player.Run(2);
        var pins = player.Game.Scenes.FindAll<PinNormal>();
        var (first, last) = (pins[0].Transform.Position, pins[^1].Transform.Position);
        player.Drag(Place(first.X, first.Y), Place(last.X, last.Y));
        // Only the two ends of the drag are checked, the first and the last pin in the scene's
        // order.
        Assert.True(pins[0].IsMove && pins[^1].IsMove);
    }

    /// Beside it, as far as a finger is thick; the pins lie 1.9 apart.
    [Theory, InlineData(0.45f, true), InlineData(0.8f, false)]
    public void A_finger_takes_the_pin_that_is_near(float beside, bool isPulled)
    {
        // At 0.8 the next pin is still 1.1 away, so the finger misses because it is too far off
        // and not because another pin is nearer.
        using var game = new TestGame(level: 3);
        var player = game.Driver;
        player.Run(2);
        var pin = player.Find("coinPin").Transform.Position2D;
        // The finger only hovers here: the hand has to show before anything is pressed, and for
        // the same distance at which a tap pulls.
        player.Game.InputQueue.Move(Place(pin.X, pin.Y - beside));
        player.Run(0.1f);
        Assert.Equal(isPulled, Pointer.IsHand);
        player.Tap(pin - new Vector2(0, beside));
        Assert.Equal(isPulled ? 1 : 0, Pulled(player));
        Assert.False(Pointer.IsHand);
    }

    /// The finger goes down beside the pin at -2.45; the rope hangs at -1.55.
    [Theory, InlineData(-1, 0, false), InlineData(-2.1f, 1, true)]
    public void Beside_a_pin_a_cut_begins_or_a_tap_pulls(float end, int pulled, bool isWhole)
    {
        using var game = new TestGame(level: 12, board: """
            { "use": "level", "LevelProof": {}, "children": { "king": { "use": "king", "at": [0, -4] },
              "pin": { "use": "pin", "at": [-2.45, 0.5], "turn": -90, "PinLength": { "length": 6.5 } },
              "rope": { "use": "rope", "at": [-1.55, 3.4], "RopeMaker": { "end2": [0, -1.8], "load": "weight" } }, "weight": { "use": "weight", "at": [-1.55, 1.15] } } }
            """);
        var player = game.Driver;
        player.Run(2);
        // It goes down 0.35 from the pin and 0.55 from the rope. Moving on to -1 crosses the rope
        // at -1.55, which is cut while the pin stays. Ending at -2.1, where it began, is a tap,
        // and that pulls the pin.
        player.Drag(Place(-2.1f, 2.6f), Place(end, 2.6f));
        Assert.Equal((pulled, isWhole), (Pulled(player), player.Find("rope").GetComponent<Rope>()!.CanBeCut));
    }

    /// Somebody may want to see how the road goes on. The pin is 4.4 long.
    [Theory]
    [InlineData(1.5f, -2, 0), InlineData(0.35f, -2, 0), InlineData(0.35f, 0.3f, 1), InlineData(0, -2, 1)]
    public void On_a_road_a_finger_pulls_only_what_it_presses(float beside, float end, int pulled)
    {
        using var game = new TestGame(level: 190);
        var player = game.Driver;
        player.Run(3);                       // first the road is shown
        var pin = player.Find("bar").Transform.Position2D;
        // From 1.5 or 0.35 beside the pin to -2 the finger crosses it and pulls nothing. From 0.35
        // to 0.3 it hardly moves, so it is a tap and takes the near pin. From 0 it began on the
        // pin itself, which is pulled however far it slides.
        player.Drag(Place(pin.X + beside, pin.Y), Place(pin.X + end, pin.Y));
        Assert.Equal(pulled, Pulled(player));
    }

    /// Nobody knows this class, and nobody has to.
    sealed class Bell : GameComponent, IMove
    {
        public bool IsLeft { get; private set; } = true;
        /// <summary>
        /// True for the first call only: the assignment yields false, which is turned round. After
        /// that IsLeft is false and the call ends there.
        /// </summary>
        public bool Do(Vector2 finger) => IsLeft && !(IsLeft = false);
    }

    [Fact]
    public void Whatever_says_that_a_player_can_do_it_is_found_and_begins_the_level()
    {
        using var game = new TestGame(level: 12, board: """{ "use": "level", "LevelProof": {}, "children": { "king": { "use": "king", "at": [0, -4] }, "bell": { "at": [2, 1], "CircleCollider": {} } } }""");
        var player = game.Driver;
        var bell = player.Find("bell");
        player.Game.AsGame(() => bell.AddComponent<Bell>());
        player.Run(2);
        player.Game.InputQueue.Move(Place(2, 1));
        player.Run(0.1f);
        Assert.True(Pointer.IsHand);
        // The board has no pins, so the bell must be the one move that is found.
        Assert.Equal("bell", Assert.Single(BoardMove.FindAll()).Name);
        player.Drag(Place(-2, 1), Place(2, 1));                         // it wants a tap
        // The drag ended on the bell, yet a gesture that did nothing must not begin the level.
        Assert.False(Content.Asset<Round>("round").HasMoved);
        player.Tap(bell);
        Assert.True(Content.Asset<Round>("round").HasMoved);
        Assert.Empty(BoardMove.FindAll());
    }

    /// From one end of its track, 1.52 long, so far up and let go there.
    [Theory, InlineData(0.65f, 0), InlineData(0.85f, 1.52f), InlineData(9, 1.52f)]
    public void A_slider_stays_under_the_finger(float way, float end)
    {
        using var game = new TestGame(scene: "samples/more_pins");
        var player = game.Driver;
        player.Run(0.5f);
        var slide = player.Find("slide").Transform;
        player.Tap(slide.SceneObject);
        player.Run(2);
        // Measured after the tap and two seconds of rest, so low is the height at which the slide
        // lies still.
        var (x, low) = (slide.Position.X - 1.2f, slide.Position.Y);
        var finger = player.Game.InputQueue;
        finger.Press(Place(x, low + 0.2f));
        player.RunFrame();
        finger.Move(Place(x, low + 0.2f + way));
        player.Run(0.5f);
        // While held it goes as far as the finger, but no farther than its track: 0.65, 0.85, and
        // 1.52 for a way of 9.
        Assert.Equal(low + MathF.Min(way, 1.52f), slide.Position.Y, 0.1f);
        finger.Release(Place(x, low + 0.2f + way));
        player.Run(2);
        // Let go, it runs to the nearer end. The middle is at 0.76, so 0.65 falls back to 0 and
        // 0.85 goes on to 1.52.
        Assert.Equal(low + end, slide.Position.Y, 0.1f);
    }

    [Fact]
    public void Nothing_is_pulled_once_the_level_is_decided()
    {
        using var game = new TestGame(level: 1);
        var player = game.Driver;
        player.Run(2);
        TestGame.Raise("lose_level");
        // No time is run after the loss, so the decision has to count at once.
        player.Tap(player.Find("pin"));
        Assert.Equal(0, Pulled(player));
    }

    /// The sparks, too, when the finger still rests on the board.
    [Fact]
    public void The_trail_ends_with_the_level()
    {
        using var game = new TestGame(level: 1);
        var player = game.Driver;
        player.Run(2);
        // Pressed and never let go, so the trail can't end because the finger was lifted.
        player.Game.InputQueue.Press(Place(2, 0));
        player.Run(0.1f);
        var trail = player.Find("touch_trail(Clone)");
        Assert.True(trail.ActiveSelf);
        TestGame.Raise("win_level");
        player.Run(0.1f);
        Assert.False(trail.ActiveSelf);
    }

    [Fact]
    public void A_blade_cuts_through_all_pins_and_taps_one()
    {
        using var game = new TestGame(scene: "samples/swipe");
        var player = game.Driver;
        player.Run(0.5f);
        player.Tap(player.Find("bottom"));
        player.Run(0.1f);
        Assert.Equal(1, Pulled(player));
        player.Drag(Place(-1, 3.5f), Place(1, 0.5f), seconds: 0.4f);
        // The bottom pin was already out, so the blade has added two.
        Assert.Equal(3, Pulled(player));
    }

    [Fact]
    public void A_blade_that_was_put_away_still_hears_that_the_level_is_decided()
    {
        using var game = new TestGame(scene: "samples/swipe");
        var player = game.Driver;
        player.Run(0.5f);
        var blade = player.Find<Orvane.LevelSystem.InputManagerUsingSwipeCollider>().SceneObject;
        // Off and on again: the blade must still hear "win_level" after that, or the tap would
        // pull the pin.
        blade.SetActive(false);
        blade.SetActive(true);
        TestGame.Raise("win_level");
        player.Tap(player.Find("bottom"));
        player.Run(0.1f);
        Assert.Equal(0, Pulled(player));
    }

    /// Each gesture counts from its own start: the end of the one before is forgotten.
    [Fact]
    public void A_round_maze_turns_with_the_finger()
    {
        using var game = new TestGame(scene: "samples/round_maze");
        var player = game.Driver;
        var ring = player.Find("ring_2").Transform;
        player.Run(0.1f);
        player.Tap(new Vector2(-3, 2));
        player.Tap(new Vector2(3, 2));
        player.Run(0.2f);
        // If the second tap were joined to the end of the first, it would look like a sweep from
        // -3 to 3 and turn the ring.
        Assert.Equal(0, ring.LocalEulerAngles.Z, 1);
        player.Drag(Place(-2, 4), Place(2, 4), seconds: 0.5f);
        var turned = ring.LocalEulerAngles.Z;
        // Left to right over the top is clockwise, so the angle falls below 0 and is read as 320
        // to 350, a turn of 10 to 40 degrees.
        Assert.InRange(turned, 320, 350);
        player.Run(2);
        var rested = ring.LocalEulerAngles.Z;                   // it coasts
        Assert.InRange(rested, 290, turned);
        player.Run(0.5f);
        Assert.Equal(rested, ring.LocalEulerAngles.Z, 2f);
        player.Drag(Place(2, 0), Place(2, 1), seconds: 0.5f);   // at its right rim, upwards
        player.Run(1);
        // Upwards on the right side is the other way round, so now the angle grows.
        Assert.InRange(ring.LocalEulerAngles.Z - rested, 15, 45);
    }
}
