/*
 * Cuts ropes in two ways and looks at what hangs afterwards. One test calls SplitRopeAt on a lone
 * rope on an empty board, to pin down which links go to which piece. The others load a scene or a
 * level, let it run until the ropes hang, feed touches through the input queue or the driver, and
 * run on before they look at loads, pieces or CanBeCut. Touches are given in screen coordinates,
 * so places in the world go through the main camera first, unless Tap takes them.
 */
namespace Lavafall.Game.Tests;

public sealed class RopeTests
{
    /// Eight links, touched on one half of a link. What is left of the beginning, or nothing when the rope stays whole.
    [Theory]
    [InlineData(4, false, false, 1, 5)]
    [InlineData(4, true, false, 1, 4)]
    [InlineData(0, true, false, 1, null)]
    [InlineData(7, false, false, 1, null)]
    [InlineData(7, false, true, 1, 7)]
    [InlineData(0, false, false, 3, 3)]
    [InlineData(4, false, false, 5, null)]
    public void A_rope_parts_where_it_is_cut_and_no_piece_gets_too_short(int link, bool before, bool isLast, int shortest, int? left)
    {
        // Counted from 0, link 4 stays with the beginning when the cut is behind it (0 to 4, five
        // links) and goes to the other piece when the cut is before it (0 to 3, four links). A cut
        // before link 0 or behind link 7 would leave one side empty, so the rope stays whole, but
        // with isLast the cut behind link 7 moves one link back and gives 7 and 1.
        using var board = new TestBoard();
        // With a shortest piece of 3, a cut behind link 0 would leave one link, so it is moved
        // until three are left. With 5, eight links can't make two pieces that are long enough,
        // and nothing is cut.
        var rope = Rope(board, shortest);
        var links = rope.GetNodes();
        Assert.Equal(8, links.Count);
        rope.SplitRopeAt(links[link], before, isLast);
        var pieces = board.Driver.Game.Scenes.FindAll<Rope>();
        // The comparison minds the order: the piece with the far end is found first and the
        // beginning second, so a cut behind link 4 must give 3, 5.
        Assert.Equal(left == null ? [8] : [8 - left.Value, left.Value], pieces.ConvertAll(piece => piece.GetNodes().Count));
    }

    [Fact]
    public void A_finger_that_rests_on_a_rope_cuts_it_once_and_the_load_falls()
    {
        using var game = new TestGame(scene: "samples/ropes");
        var player = game.Driver;
        player.Run(1);
        var weight = player.Find("weight").Transform;
        var height = weight.Position.Y;
        Assert.Equal(2.17f, height, 0.1f);
        var moves = 0;
        // Counts how often the game reports a player's move; the whole touch must count as one.
        Content.Asset<ScriptableEventNoParam>("user_start_play").OnRaised += () => moves++;
        // The finger lands 0.3 beside the rope, which hangs at -2.5, and stays down for half a
        // second. If the cut were repeated while it rests there, there would be more than five
        // ropes and more than one move.
        player.Game.InputQueue.Press(Camera.Main!.WorldToScreen(new(-2.2f, 4.3f)));
        player.Run(0.5f);
        player.Game.InputQueue.Release(default);
        player.Run(0.5f);
        Assert.Equal((5, 1), (player.Game.Scenes.FindAll<Rope>().Count, moves));
        Assert.True(weight.Position.Y < height - 1, $"The weight hangs at {weight.Position.Y}.");
    }

    /// Later it takes a loss.
    [Fact]
    public void Whoever_has_never_cut_a_rope_sees_how_at_the_first_try()
    {
        using var game = new TestGame(level: 96);
        var player = game.Driver;
        player.Run(1);
        Assert.True(player.Find("hand").ActiveInHierarchy);
        // The tap cuts the rope that the hand points at. A later hand that is put on the board
        // after this success, with no loss before it, has to be hidden at once, as no frame runs
        // between putting it there and looking.
        player.Tap(new Vector2(0.2f, 5.3f));
        player.Run(0.5f);
        Assert.False(TestGame.Put("late_cutting_hand", default).ActiveInHierarchy);
    }

    /// The swipe begins beside one rope and crosses the other.
    [Fact]
    public void A_swipe_cuts_what_it_crosses_and_not_what_hangs_beside_its_start()
    {
        using var game = new TestGame(scene: "samples/ropes");
        var player = game.Driver;
        player.Run(2);
        // The start is 0.4 to the right of the rope at -2.5, and the way leads further to the
        // right, across the swinging one.
        player.Drag(Camera.Main!.WorldToScreen(new(-2.1f, 4.5f)), Camera.Main!.WorldToScreen(new(3, 4.5f)), 0.1f);
        Assert.Equal((true, false), (player.Find("rope").GetComponent<Rope>()!.CanBeCut, player.Find("swing").GetComponent<Rope>()!.CanBeCut));
        // A tap right on the spared rope has to cut it, which proves that it could be cut all
        // along and that the swipe merely missed it.
        player.Tap(new Vector2(-2.5f, 4.5f));
        Assert.False(player.Find("rope").GetComponent<Rope>()!.CanBeCut);
    }

    /// The rope hangs at -2.5. It swings to the left while the finger goes to the right, and in one frame they pass each other.
    [Fact]
    public void A_swipe_cuts_a_rope_that_swings_past_it_between_two_frames()
    {
        using var game = new TestGame(scene: "samples/ropes");
        var player = game.Driver;
        player.Run(1);
        // The rope is found through the link that the weight hangs on, so the test doesn't depend
        // on the rope's name.
        var rope = player.Find("weight").GetComponent<HangingLoad>()!.Link!.SceneObject.GetComponentInParent<Rope>()!;
        var finger = player.Game.InputQueue;
        finger.Press(Camera.Main!.WorldToScreen(new(-3.3f, 4.5f)));
        player.RunFrame();
        finger.Move(Camera.Main!.WorldToScreen(new(-2.65f, 4.5f)));
        player.RunFrame();
        // At 60 frames a second a speed of -20 takes the links about 0.33 to the left in one
        // frame, from -2.5 to about -2.83, while the finger goes from -2.65 to -2.6. The finger is
        // left of the rope before the frame and right of it after, and at neither moment on it, so
        // the cut has to come from comparing both movements.
        foreach (var link in rope.GetNodes()) link.Body.Velocity = new(-20, 0);
        finger.Move(Camera.Main!.WorldToScreen(new(-2.6f, 4.5f)));
        player.RunFrame();
        Assert.False(rope.CanBeCut);
    }

    /// The rope hangs at -2.5, from 6 to 3; below it the weight.
    [Theory]
    [InlineData(-4, 4.5f, -1, 4.6f, 0.02f)]                 // between two frames
    [InlineData(-4, 5.95f, -1, 5.95f, 0.1f)]                // at its very end
    [InlineData(-2.5f, 1.9f, -2.5f, 1.9f, 0.02f)]           // a tap on what hangs there
    [InlineData(-2.3f, 4.5f, -1, 4.5f, 0.3f)]               // a swipe that begins just behind it, and meets nothing else
    public void A_finger_cuts_the_rope_that_it_means(float fromX, float fromY, float toX, float toY, float seconds)
    {
        using var game = new TestGame(scene: "samples/ropes");
        var player = game.Driver;
        player.Run(1);
        var height = player.Find("weight").Transform.Position.Y;
        player.Drag(Camera.Main!.WorldToScreen(new(fromX, fromY)), Camera.Main!.WorldToScreen(new(toX, toY)), seconds);
        player.Run(0.5f);
        // The load must have fallen by more than 1 half a second after the finger is lifted; a cut
        // that leaves the weight hanging doesn't count.
        Assert.True(player.Find("weight").Transform.Position.Y < height - 1);
        // Inactive links are counted too: a link that is still a child of a piece but missing from
        // its list, or the other way round, would make the numbers differ.
        foreach (var piece in player.Game.Scenes.FindAll<Rope>())
            Assert.Equal(piece.SceneObject.GetComponentsInChildren<RopeNode>(includeInactive: true).Count, piece.GetNodes().Count);
    }

    [Fact]
    public void Only_elements_cut_what_holds_a_stone_and_it_falls_at_once_with_its_piece_of_the_rope()
    {
        using var game = new TestGame(scene: "samples/ropes");
        var player = game.Driver;
        player.Run(1);
        var (rope, stone) = (player.Find<RopeCharacter>(), player.Find("caught").Transform);
        var height = stone.Position.Y;
        var link = rope.GetNodes()[1];
        var (refusals, moves) = (0, 0);
        Content.Asset<ScriptableEventNoParam>("user_start_play").OnRaised += () => moves++;
        // Counts the sounds that are played. The event wants a handle back, so the handler returns
        // the invalid one.
        Content.Asset<ScriptableEventAudio>("play_sfx").OnRaised += _ => { refusals++; return AudioHandle.invalid; };
        // A finger is refused here: one sound is heard, no move is counted, and the stone keeps
        // its height to within 0.1.
        link.CutByMouse(link.Transform.Position, isLastElement: true);
        player.Run(0.5f);
        Assert.Equal((1, 0), (refusals, moves));
        Assert.Equal(height, stone.Position.Y, 0.1f);
        // The last link is taken before the cut, because afterwards the rope's own list may no
        // longer hold it.
        var end = rope.GetNodes()[^1].Transform;
        var endHeight = end.Position.Y;
        // The same link at the same place now gives way to an element. Both the free end and the
        // stone must be lower by more than 0.3 after 0.4 seconds, so neither may wait for the
        // other.
        link.CutByElement(link.Transform.Position, isLastElement: true);
        player.Run(0.4f);
        Assert.True(end.Position.Y < endHeight - 0.3f, $"The rope still hangs at {end.Position.Y}.");
        Assert.True(stone.Position.Y < height - 0.3f, $"The stone still hangs at {stone.Position.Y}.");
    }

    static Rope Rope(TestBoard board, int shortest)
    {
        var rope = board.Put<Rope>("rope");
        // The field is private, so it is set by reflection, before the first cut reads it. If it
        // gets another name, GetField returns null and every case of the theory breaks here.
        typeof(Rope).GetField("shortestNodeCount", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!
            .SetValue(rope, shortest);
        return rope;
    }
}
