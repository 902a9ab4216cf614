/*
 * Checks the rules of a gem board without a stage. Plan turns a line of text into a GemPlan, a
 * GemBoard made from it takes swaps and settles, and its ToString is compared with the expected
 * text. Boards with isWall lose gems and keep the holes, while the others let gems fall and new
 * ones come in. GemSolver and GemGoal are tested here too. Chance is either fixed at 0 or seeded,
 * so that a result can be repeated.
 */
using System.Linq;
using Orvane.Match3;
using LevelType = Orvane.Match3.LevelType;

namespace Lavafall.Game.Tests.Scenarios;

/// The rules of a board of gems, on boards of text: a number for each colour, # for an item of 2 x 2, B for a bubble,
/// R, C and * for row, column and rainbow gems (they are yellow, 0), a dot for a hole and ? for a gem that has fallen
/// in.
public sealed class GemBoardTests
{
    const int Games = 10_000, SwapsInGame = 8;

    /// <summary>
    /// The order matters: Plan takes the first colorCount of them, so 2 means yellow and cyan.
    /// </summary>
    static readonly ColorType[] colors = [ColorType.Yellow, ColorType.Cyan, ColorType.Red, ColorType.Blue];

    /// <summary>
    /// In the first row the 2 at column 2, row 0 changes places with the 1 below it: 1113 3224. The
    /// three 1s go, and as nothing falls on a wall the holes stay: ...3 3224.
    /// </summary>
    [Theory]
    [InlineData("1123 3214", 2, 0, true, "...3 3224")]                                  // a line
    [InlineData("110 102 314", 1, 1, true, "..0 ..2 304")]                              // a square
    [InlineData("102 123 011 130", 0, 2, true, ".02 .23 ... 030")]                      // a corner
    [InlineData("112 221", 2, 0, true, "... ...")]                                      // both gems of the swap
    [InlineData("120 012", 0, 0, false, "120 012")]                                     // no match: all stays
    public void A_wall_loses_what_matches(string before, int x, int y, bool isDown, string after)
    {
        var wall = new GemBoard(Plan(before, isWall: true), static _ => 0);
        Assert.Equal(before != after, wall.SwapPieces(new(x, y, isDown)));
        Assert.Equal(0, wall.Settle());
        Assert.Equal(after, wall.ToString());
    }

    [Theory]
    [InlineData("0123 2301 1120 3213", 2, 2, true, "???3 0121 2300 3223")]              // columns close over a line
    [InlineData("1123 R301 2020 3210", 1, 1, true, "???? 1123 2320 3210")]              // a whole row goes with it
    [InlineData("0123 2*01 1120 3213", 1, 1, false, "???? 2123 1121 3213")]             // all yellow ones go with the rainbow
    [InlineData("012B 2B01 1120 3213", 2, 2, true, "???B 0?21 2100 3223")]              // a bubble bursts beside it; the other hangs on
    [InlineData("0##3 2##1 1102 3210", 2, 2, true, "???3 0##1 2##2 3200")]              // an item sinks when both gems below it go
    public void What_falls_closes_the_holes(string before, int x, int y, bool isDown, string after)
    {
        // On the board from Think whatever falls in is shown as ?, so no row has to know the
        // colours that chance would send.
        var board = new GemBoard(Plan(before), static _ => 0).Think();
        Assert.Equal(before != after, board.SwapPieces(new(x, y, isDown)));
        board.Settle();
        Assert.Equal(after, board.ToString());
    }

    /// <summary>
    /// The board and swap of the last row above, but heavy: the item sinks one row, breaks the two
    /// gems beneath it and leaves the board, which opens it.
    /// </summary>
    [Fact]
    public void A_heavy_item_breaks_the_last_row()
    {
        var board = new GemBoard(Plan("0##3 2##1 1102 3210", isHeavy: true), static _ => 0).Think();
        board.SwapPieces(new(2, 2, true));
        board.Settle();
        Assert.Equal("???3 0??1 2??2 3??0", board.ToString());
        Assert.True(board.IsOpen);
    }

    [Fact]
    public void No_game_leaves_a_match_a_hole_or_a_board_without_a_move()
    {
        GemPlan[] plans =
        [
            Plan("0##123 1##230 230123 301230 012301"), Plan("000000 000000 000000 000000 000000"),
            Plan("0000000 0B000B0 000R000 0000000 0*000C0"), Plan("00##00 00##00 000000 000000 000000", hasMoreItems: true),
        ];
        for (var game = 0; game < Games; game++)
        {
            // The number of the game is the seed, so a game that fails will fail again in the same
            // way.
            var chance = new Random(game);
            var board = new GemBoard(plans[game % plans.Length], chance.Next);
            Assert.True(board.DealAnew());
            for (var swap = 0; swap < SwapsInGame; swap++)
            {
                // An empty list would fail at the index below, so a missing move can't pass
                // unseen.
                var swaps = board.FindSwaps();
                Assert.True(board.SwapPieces(swaps[chance.Next(swaps.Count)]));
                board.Settle();
                var text = board.ToString();
                Assert.DoesNotContain('.', text);
                Assert.Equal(board.Items.Sum(Cells), text.Count(cell => cell == '#'));
                for (var i = 0; i < board.Columns * board.Rows; i++)
                    Assert.False(board.GetMatch(i % board.Columns, i / board.Columns), $"game {game}: a match stands in {text}");
                if (!board.HasSwap()) Assert.True(board.DealAnew() && board.HasSwap());
            }
        }

        // Y is the item's lowest row, and what sticks out above the board isn't shown: a 2 x 2
        // item at Y 0 covers 2 cells, at Y 1 it covers 4.
        static int Cells(GemItem item) => item.SizeX * Math.Min(item.SizeY, item.Y + 1);
    }

    [Theory]
    [InlineData("1121 2210 2002 1211", 3)]
    [InlineData("10200 12211 01120 12202", 5)]
    [InlineData("1121 2210 2002 1212", null)]
    public void The_solver_clears_a_wall_with_the_fewest_swaps(string wall, int? swaps)
    {
        var board = new GemBoard(Plan(wall, isWall: true), static _ => 0);
        var way = GemSolver.Solve(board);
        Assert.Equal(swaps, way?.Count);
        // The swaps are played on the board that was solved, so Solve must leave it as it was.
        // Without a way (null) nothing is played and the wall must still be shut.
        way?.ForEach(swap => Assert.True(board.SwapPieces(swap)));
        Assert.Equal(way != null, board.IsOpen);
    }

    /// Ten go with the first swap, and two look at you; or three, and then nine.
    [Theory, InlineData(1, 1, true, 2), InlineData(1, 0, false, 0)]
    public void A_wall_knows_at_once_which_gems_will_stay(int x, int y, bool isDown, int stay)
    {
        var wall = new GemBoard(Plan("2202 2022 0200", isWall: true), static _ => 0);
        Assert.Empty(GemSolver.LeftOver(wall));
        // Swapping down gives 2202 2222 0000: both lower rows go, and a square takes the first two
        // of the top row, so 0 and 2 stay. Swapping right gives 2022 2022 0200: a square goes, and
        // one more swap in the last row can take all the rest.
        wall.SwapPieces(new(x, y, isDown));
        Assert.Equal(stay, GemSolver.LeftOver(wall).Count);
    }

    /// The last row is a bridge that has to stay, the first may do as it likes.
    [Theory, InlineData("... xxx ###", true), InlineData("... xxx xxx", false), InlineData("... ... ...", false)]
    public void A_wall_is_open_when_its_wish_has_come_true(string wish, bool isOpen)
    {
        var wall = new GemBoard(Plan("012 101 012", isWall: true, wish: wish), static _ => 0);
        // The swap gives 002 111 012, so just the middle row goes. An x has to be cleared and a #
        // has to stay; dots alone don't make the wall open.
        wall.SwapPieces(new(1, 0, IsDown: true));
        Assert.Equal(isOpen, wall.IsOpen);
    }

    /// The second row goes. Somebody stands on +, and on y, which may go when no x is left.
    [Theory]
    [InlineData("... +++ ...", WallHarm.Fall, 3), InlineData("+.. +++ ...", WallHarm.None), InlineData("... .#. ..#", WallHarm.Hole, 1)]
    [InlineData("x.x yyy ...", WallHarm.TooSoon, 2), InlineData("y.. yyy x..", WallHarm.None), InlineData("... yyy ...", WallHarm.None)]
    public void A_wall_knows_who_has_lost_his_floor(string wish, WallHarm harm, int cells = 0)
    {
        // One cell left of + or y is enough to stand on. When there is harm, the count is of the
        // cells concerned: three lost +, one lost #, or the two x still there when the last y
        // went.
        var wall = new GemBoard(Plan("012 101 012", isWall: true, wish: wish), static _ => 0);
        wall.SwapPieces(new(1, 0, IsDown: true));
        Assert.Equal(harm, wall.Harm);
        if (harm != WallHarm.None) Assert.Equal(cells, GemSolver.LeftOver(wall).Count);
    }

    [Theory]
    [InlineData(LevelType.Moves, 2, 300, 300, false, true)]
    [InlineData(LevelType.Moves, 2, 300, 240, false, false)]
    [InlineData(LevelType.Obstacle, 2, 1, 0, true, true)]
    [InlineData(LevelType.Obstacle, 2, 2, 900, true, false)]
    public void The_last_swap_still_counts(LevelType type, int limit, int target, int score, bool isObstacle, bool isReached)
    {
        var goal = new GemGoal(type, limit, target);
        for (var swap = 0; swap < limit; swap++) goal.OnMove();
        Assert.True(goal.IsOver);
        // An obstacle goal counts obstacles, not points: 900 points with one obstacle don't reach
        // a target of 2.
        goal.OnPieceCleared(score, isObstacle);              // its cascade goes on
        Assert.Equal(isReached, goal.IsReached);
    }

    [Theory]
    [InlineData(LevelType.Moves, 300, 600)]
    [InlineData(LevelType.Timer, 300, 600)]
    [InlineData(LevelType.Obstacle, 1, 2 * GemGoal.ScorePerPieceCleared)]
    public void Who_has_reached_his_goal_need_not_play_on_and_is_paid_for_what_is_left(LevelType type, int target, int paid)
    {
        var goal = new GemGoal(type, 4, target);
        Assert.False(goal.IsOver);
        for (var swap = 0; swap < 2; swap++) goal.OnMove();
        // Two moves and two seconds are spent, so a limit of either kind has 2 of 4 left; End
        // turns these into points, 300 more in the first two rows.
        goal.Pass(2);
        goal.OnPieceCleared(type == LevelType.Obstacle ? 0 : target, isObstacle: true);
        Assert.True(goal.IsOver);
        goal.End();
        Assert.Equal((paid, 0), (goal.Score, goal.Remaining));
    }

    [Theory]
    [InlineData("010 101", 2, 3, 2, "2 colours (Yellow, Cyan)")]
    [InlineData("012 120", 3, 4, 2, "2 rows of 3")]
    [InlineData("01## 12##", 4, 4, 2, null)]
    [InlineData("012# 120#", 4, 4, 2, "doesn't stand in")]
    public void A_board_that_can_t_be_is_refused(string text, int colorCount, int columns, int rows, string? reason)
    {
        // The declared size may differ from the text on purpose. An item of width 2 that begins at
        // column 3 of 4 would stick out.
        var plan = Plan(text, colorCount: colorCount, columns: columns, rows: rows);
        if (reason == null) plan.Check();
        else Assert.Contains(reason, Assert.Throws<ArgumentException>(plan.Check).Message);
    }

    static GemPlan Plan(string text, bool isWall = false, bool hasMoreItems = false, int colorCount = 4,
        int? columns = null, int? rows = null, bool isHeavy = false, string? wish = null)
    {
        var lines = text.Split(' ');
        var marked = from y in Enumerable.Range(0, lines.Length) from x in Enumerable.Range(0, lines[0].Length)
            select (X: x, Y: y, Mark: lines[y][x]);
        // Marks other than digits and # get colour 0 beneath their special. One item at most is
        // made, from the first # of the top line and with row 1 as its lowest, so it has to stand
        // in the first two lines.
        return new()
        {
            Columns = columns ?? lines[0].Length, Rows = rows ?? lines.Length, Colors = colors[..colorCount],
            IsWall = isWall, Wish = wish, HasMoreItems = hasMoreItems,
            Matrix = Array.ConvertAll(lines, row => (IReadOnlyList<int>)[.. row.Select(mark =>
                mark == '#' ? (int)ColorType.Item : char.IsDigit(mark) ? mark - '0' : 0)]),
            Items = text.Contains('#') ? [new(lines[0].IndexOf('#'), 1, 2, 2, isHeavy)] : [],
            Specials = [.. from cell in marked where "RC*B".Contains(cell.Mark)
                select (cell.X, cell.Y, cell.Mark switch
                {
                    'R' => PieceType.RowClear, 'C' => PieceType.ColumnClear, '*' => PieceType.Rainbow, _ => PieceType.Bubble,
                })],
        };
    }
}
