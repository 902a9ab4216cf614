/*
 * Plays gem boards on the running stage by touch and checks that the pieces shown agree with the
 * rules in grid.Board. GemHand.Swap returns a task for the touch, so a test starts it inside
 * AsGame, lets the driver run frames and only then looks. The tests wait for IsReady before a
 * swap; on a wall the swap may be given back or lose the level instead of leading to rest.
 * AssertSame compares stage and rules.
 */
using System.Linq;
using Orvane.Match3;

namespace Lavafall.Game.Tests.Scenarios;

/// Boards of gems on the stage, played with real touches.
public sealed class GemStageTests
{
    /// <summary>
    /// Up to five swaps are played, each chosen by looking one swap ahead, and the stage is
    /// compared after each. It ends early when the grid is over or no swap is offered.
    /// </summary>
    [Theory]
    [InlineData(27), InlineData(45), InlineData(112), InlineData(115)]
    [InlineData(63), InlineData(71), InlineData(79), InlineData(93)]
    public void The_stage_shows_what_the_rules_decide(int level)
    {
        using var game = new TestGame(level);
        var grid = game.Driver.Find<GameGrid>();
        var hasChanged = false;
        for (var swap = 0; swap < 5 && !grid.IsOver; swap++)
        {
            game.Driver.RunUntil(() => grid.IsReady || grid.IsOver, "the board rests");
            if (grid.IsOver || new GemPlayer(Foresight.OneSwap, static _ => 0).Choose(grid.Board) is not { } best) break;
            var before = grid.Board.ToString();
            // A finished task to begin with, as the variable is captured before Swap fills it in.
            var touching = Task.CompletedTask;
            game.Driver.Game.AsGame(() => touching = GemHand.Swap(grid, best));
            // The finger may be done before the gems are, and the level may end instead of
            // resting, so all of this has to be waited for.
            game.Driver.RunUntil(() => touching.IsCompleted && !grid.IsFilling && (grid.IsReady || grid.IsOver),
                "the board rests again");
            game.Driver.Run(0.3f);
            hasChanged |= before != grid.Board.ToString();          // a wall gives its first hopeless swap back
            AssertSame(grid);
        }
        // Without this, a stage on which no swap worked would pass as equal to its unmoved board.
        Assert.True(hasChanged);
    }

    /// The wheel on a colour without an arrow, a bubble that is left alone, and a floor that goes.
    [Theory]
    [InlineData(168, 2, 2, true, "get stuck"), InlineData(71, 1, 1, false, "get stuck"), InlineData(155, 3, 0, true, "has to stay")]
    public void A_wall_gives_the_first_hopeless_swap_back_and_tells_why_and_the_second_loses(int level, int x, int y, bool isDown, string why)
    {
        using var game = new TestGame(level);
        var grid = game.Driver.Find<GameGrid>();
        var losses = 0;
        Content.Asset<ScriptableEventNoParam>("lose_level").OnRaised += () => losses++;
        game.Driver.RunUntil(() => grid.IsReady, "the board rests");
        var whole = grid.Board.ToString();
        // The same swap is made twice: the first time the wall comes back whole and nothing is
        // lost, the second time lose_level is raised once.
        Spoil();
        game.Driver.RunUntil(() => grid.IsReady, "the gems are back");
        game.Driver.Run(0.3f);
        Assert.Equal(whole, grid.Board.ToString());
        AssertSame(grid);
        Assert.Equal(0, losses);
        Assert.Contains("The first mistake is free", Told(), StringComparison.Ordinal);
        Assert.Contains(why, Told(), StringComparison.Ordinal);
        Spoil();
        Assert.Equal(1, losses);
        Assert.DoesNotContain("first mistake", Told(), StringComparison.Ordinal);

        // Line breaks become spaces, so that a phrase is also found where the text is wrapped.
        string Told() => string.Join(' ', game.Driver.Game.Scenes.FindAll<TextRenderer>().ConvertAll(static text => text.Text.Replace('\n', ' ')));

        void Spoil()
        {
            game.Driver.Run(1);
            var touching = Task.CompletedTask;
            game.Driver.Game.AsGame(() => touching = GemHand.Swap(grid, new(x, y, isDown)));
            // IsReady isn't waited for, as it needn't come once the second swap has lost the
            // level.
            game.Driver.RunUntil(() => touching.IsCompleted && !grid.IsFilling, "it is known what comes of it");
            game.Driver.Run(1);
        }
    }

    [Fact]
    public void A_click_on_each_of_two_gems_swaps_them_and_a_vain_swap_goes_back()
    {
        using var game = new TestGame(27);
        var grid = game.Driver.Find<GameGrid>();
        game.Driver.RunUntil(() => grid.IsReady, "the board rests");
        game.Driver.Run(1);
        var before = grid.Board.ToString();
        // These two neighbours make no match, so the gems change back; the next pair does match.
        Click(0, 2);
        Click(0, 1);
        Assert.Equal(before, grid.Board.ToString());
        AssertSame(grid);
        Click(0, 0);
        Click(1, 0);
        Assert.NotEqual(before, grid.Board.ToString());

        void Click(int x, int y)
        {
            // The piece is looked up at each click, because a swap changes which one lies there.
            game.Driver.Tap(grid.PieceAt(x, y)!.SceneObject);
            game.Driver.Run(0.5f);
        }
    }

    [Fact]
    public void Gems_can_be_swapped_while_the_curtain_still_opens()
    {
        using var game = new TestGame(55);
        game.Driver.Run(1);
        game.Tap("replay", thenWait: 0);
        game.Driver.RunFrame();
        var grid = game.Driver.Find<GameGrid>();
        game.Driver.RunUntil(() => grid.IsReady, "the gems lie there");
        // If the curtain were already gone, the test would prove nothing about swapping behind it.
        Assert.NotNull(game.Driver.Game.Scenes.FindFirst<Curtain>());
        var before = grid.Board.ToString();
        game.Driver.Game.AsGame(() => GemHand.Swap(grid, grid.Board.FindSwaps()[0]));
        game.Driver.Run(0.4f);
        Assert.NotEqual(before, grid.Board.ToString());
    }

    [Fact]
    public void A_giant_drops_out_of_the_shaft_and_through_every_floor()
    {
        // The 8s mark the four cells of the giant; InitPosition names its left column and lowest
        // row.
        using var game = new TestGame(27, board: """
            { "use": "gem_road_level", "children": {
              "road": { "use": "castle_walls", "Walls": { "lines": [[[-25, 0.3], [25, 0.3]]] } }, "king": { "at": [-4, 0.55] },
              "shaft": { "use": "gem_shaft", "at": [0.5, -3],
                "GameGridSetting": { "xDim": 6, "yDim": 5, "colorTypes": ["Yellow", "Cyan", "Red", "Blue"],
                  "itemPieces": [{ "InitPosition": [2, 1], "groupPiecePrefab": "@stone_giant" }],
                  "matrixCollors": [[0, 1, 8, 8, 2, 0], [3, 2, 8, 8, 1, 3], [1, 0, 2, 2, 3, 2], [3, 1, 0, 3, 2, 0], [0, 2, 3, 1, 0, 1]] } } } }
            """);
        var grid = game.Driver.Find<GameGrid>();
        TestGame.Build(new(0, -8), new(20, 0.5f));
        game.Driver.Find<KingCharacterMovement>().Enabled = false;          // or the level would end before
        // Each round waits for the board to rest before it chooses, and the loop ends when the
        // giant is out. If no swap were left to choose, Value would throw.
        while (grid.Board.ItemsReleased == 0)
        {
            game.Driver.RunUntil(() => grid.IsReady, "the board rests");
            game.Driver.Run(0.3f);
            var touching = Task.CompletedTask;
            game.Driver.Game.AsGame(() => touching = GemHand.Swap(grid, new GemPlayer(Foresight.TwoSwaps, static _ => 0).Choose(grid.Board)!.Value));
            game.Driver.RunUntil(() => touching.IsCompleted, "the gems are swapped");
        }
        // Three seconds are for the fall, after which no GroupPiece may be on the stage any more.
        game.Driver.Run(3);
        Assert.Empty(game.Driver.Game.Scenes.FindAll<GroupPiece>());
    }

    [Fact]
    public void More_sacks_at_once_than_the_cart_wants_win_as_well()
    {
        using var game = new TestGame(63);
        var wins = 0;
        Content.Asset<ScriptableEventNoParam>("win_level").OnRaised += () => wins++;
        var mouth = game.Driver.Find<SackCart>().Transform.Find("mouth")!.Position2D;
        // All three come at the same moment. The third may neither raise the label above 2/2 nor
        // win a second time.
        for (var i = 0; i < 3; i++) TestGame.Put("gold_sack", mouth);
        game.Driver.Run(2);
        Assert.Equal("2/2", game.Driver.Find<SackCart>().Transform.Find("label")!.SceneObject.GetComponent<TextRenderer>()!.Text);
        Assert.Equal(1, wins);
    }

    /// Only gems that had to stay come back pale.
    [Theory]
    [InlineData(108, 2, 2, true, "Too few blue gems are left", 0), InlineData(182, 2, 2, false, "Without the pale gems, his bridge has a h", 1), InlineData(175, 0, 2, false, "The shining gems can't go any more", 0)]
    public void Who_can_t_open_a_wall_any_more_reads_what_the_last_swap_took(int level, int x, int y, bool isDown, string told, int pale)
    {
        using var game = new TestGame(level);
        var grid = game.Driver.Find<GameGrid>();
        for (var swaps = 0; !Content.Asset<Round>("round").IsLost; swaps++)
        {
            // The same swap is repeated, as a wall may give back the first hopeless one. The limit
            // of five ends a loop that would otherwise run for ever if the level were never lost.
            Assert.True(swaps < 5, "These swaps don't lose the level");
            game.Driver.RunUntil(() => grid.IsReady, "the board rests");
            game.Driver.Run(1);
            var touching = Task.CompletedTask;
            game.Driver.Game.AsGame(() => touching = GemHand.Swap(grid, new(x, y, isDown)));
            game.Driver.RunUntil(() => touching.IsCompleted && !grid.IsFilling, "the wall has come back, or the level is lost");
        }
        // Counts the pieces that hang under the grid although it has another one, or none, at
        // their place: those are the pale ones.
        Assert.Equal(pale, grid.SceneObject.GetComponentsInChildren<GamePiece>().Count(piece => grid.PieceAt(piece.X, piece.Y) != piece));
        game.Driver.Run(6);
        Assert.Contains(told, game.Driver.Find<LossText>().GetComponent<Text>()!.Value, StringComparison.Ordinal);
    }

    /// In the middle of a fall: another try, the next level, and home. TestGame looks for what they leave behind.
    [Theory]
    [InlineData("another try", 108), InlineData("the next level", 63), InlineData("home", 93)]
    public void Leaving_while_gems_fall_leaves_nothing_behind(string way, int level)
    {
        using var game = new TestGame(level);
        var grid = game.Driver.Find<GameGrid>();
        game.Driver.RunUntil(() => grid.IsReady, "the board rests");
        game.Driver.Run(1);
        game.Driver.Game.AsGame(() => GemHand.Swap(grid, new GemPlayer(Foresight.None, static _ => 0).Choose(grid.Board)!.Value));
        // Nothing falls on a wall, so there the level is left straight after the touch begins.
        game.Driver.RunUntil(() => grid.IsFilling || grid.Board.IsWall, "the gems fall");
        Camera.Main!.Transform.Position += new Vector3(12, 0, 0);             // it has run along the road
        var stage = game.Driver.Find<GameplayController>();
        game.Driver.Game.AsGame(() =>
        {
            if (way == "another try") stage.Replay();
            else if (way == "the next level") stage.OnButtonSkipByAdClicked();
            else stage.GoToMenu();
        });
        game.Driver.Run(3);
        Assert.True(grid == null);
        // Shifted by 12 before leaving, the camera has to be back near the start of the road; a
        // leftover shift would be out of this range.
        Assert.InRange(Camera.Main!.Transform.Position.X, -0.5f, 2);
    }

    /// <summary>
    /// Pieces the grid doesn't hold at their own place are left out, such as pale gems. The count
    /// comes first, because the loop sees just the pieces that are there and would miss an absent
    /// one.
    /// </summary>
    static void AssertSame(GameGrid grid)
    {
        var shown = grid.SceneObject.GetComponentsInChildren<GamePiece>().FindAll(piece =>
            grid.PieceAt(piece.X, piece.Y) == piece);
        Assert.Equal(Enumerable.Range(0, grid.Board.Columns * grid.Board.Rows)
            .Count(i => grid.Board[i % grid.Board.Columns, i / grid.Board.Columns].IsClearable), shown.Count);
        foreach (var piece in shown)
        {
            var gem = grid.Board[piece.X, piece.Y];
            Assert.Equal(gem.Type, piece.Type);
            if (gem.IsColored) Assert.Equal(gem.Color, piece.ColorComponent!.Color);
            Assert.True(Vector3.Distance(grid.GetWorldPosition(piece.X, piece.Y), piece.Transform.Position) < 0.01f,
                $"{piece.X}, {piece.Y} is shown at {piece.Transform.Position}");
        }
    }
}
