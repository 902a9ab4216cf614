/*
 * Checks the game's helper functions against worked numbers: chapters and level order, play time,
 * rounding, movements, lists, colours and layout. xUnit builds the class anew for each case, so
 * each starts its own game on the loading scene and Dispose ends it. Several helpers read static
 * state such as UserData and Calendar.Now, which a test has to set before the call.
 */
namespace Lavafall.Game.Tests;

public sealed class UtilityTests : IDisposable
{
    readonly TestGame game = new(scene: "loading");

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The rows stand on both sides of a boundary: 28 is still in chapter 1 and 29 already in 2. A
    /// level below zero falls into the first chapter.
    /// </summary>
    [Theory]
    [InlineData(-1, 1), InlineData(28, 1), InlineData(29, 2), InlineData(75, 3), InlineData(76, 4), InlineData(349, 7)]
    [InlineData(350, 8), InlineData(449, 9), InlineData(450, 10), InlineData(500, 10), InlineData(10000, 11)]
    public void Each_level_belongs_to_a_chapter(int level, int chapter) =>
        Assert.Equal(chapter, CommonUtil.GetCurrentChapter(level));

    [Theory, InlineData(LevelMode.Normal, 50), InlineData(LevelMode.ChessTower, 10), InlineData(LevelMode.Hard, 3)]
    public void Only_normal_levels_are_counted_on_when_they_begin_anew(LevelMode mode, int shown)
    {
        // The 40 goes into the normal level only: 50 is 40 more than the 10 of ChessTower, and
        // Hard shows nothing of it.
        UserData.LevelLoopCachePlayed = 40;
        Assert.Equal(shown, CommonUtil.GetCurrentLevelIndexBasedOnLevelMode(
            Number((int)mode), Number(9), Number(2), Number(3), Number(4)));

        static IntVariable Number(int value) => new() { Value = value };
    }

    /// <summary>
    /// The rows fit a gap from five below the current level to four above it: at 7 of 13, levels 2
    /// to 11 drop out and 0, 1 and 12 stay. The gap doesn't wrap round the end, and 0 is the answer
    /// when no level is left.
    /// </summary>
    [Theory, InlineData(3, 10, "8 9"), InlineData(0, 5, "0"), InlineData(2, 3, "0"), InlineData(7, 13, "0 1 12")]
    public void A_random_level_keeps_away_from_the_last_ones(int current, int total, string possible)
    {
        var seen = new SortedSet<int>();
        // The set must hold all possible levels and no other. There are three at most, so 200 even
        // draws will hardly miss one.
        for (var i = 0; i < 200; i++) seen.Add(LevelUtil.GetRandomLevel(current, total));
        Assert.Equal(possible, string.Join(" ", seen));
    }

    [Fact]
    public void Hard_levels_come_in_order_and_then_at_random()
    {
        var setting = new LevelSetting { TotalLevel = 10 };
        Assert.Equal(9, LevelUtil.GetNewHardLevelIndex(8, setting));
        Assert.False(Data.HasKey("num_loop_hard_level_played"));
        // 9 is the last of 10, so the next one is random, and the gap around 9 leaves 0 to 3. This
        // call also saves that the loop began, its end and the count, none of which the call
        // before it did.
        Assert.InRange(LevelUtil.GetNewHardLevelIndex(9, setting), 0, 3);
        Assert.Equal((true, 10, 1), (Data.Load("is_loop_hard_level", false),
            Data.Load("loop_hard_level_cache_end_save", 0), Data.Load("num_loop_hard_level_played", 0)));
    }

    /// <summary>
    /// The result is now minus the start, so a start in the future gives a negative time. Thirty
    /// days are 2,592,000,000 ms, more than an int holds, and stop at int.MaxValue.
    /// </summary>
    [Theory, InlineData(0, 0), InlineData(-60, 60_000), InlineData(60, -60_000), InlineData(-30 * 86400, int.MaxValue)]
    public void Play_time_is_measured_from_a_text(int startedAt, int milliseconds)
    {
        Calendar.Now = new(2027, 3, 1, 12, 0, 0);
        Assert.Equal(milliseconds,
            CommonUtil.GetMinisecondFromUnixTime($"{CommonUtil.GetCurrentTimestamp() + startedAt}"));
    }

    /// <summary>
    /// The last text is a number, but its 20 digits are too many for a long, so it counts as no
    /// start, like the words.
    /// </summary>
    [Theory, InlineData(""), InlineData(null), InlineData("level 3"), InlineData("99999999999999999999")]
    public void Without_a_start_no_time_was_played(string? text) =>
        Assert.Equal(0, CommonUtil.GetMinisecondFromUnixTime(text));

    [Theory, InlineData(2.5f, 0, 2), InlineData(3.5f, 0, 4), InlineData(-2.5f, 0, -2), InlineData(1.25f, 1, 1.2f)]
    public void Halves_go_to_the_even_neighbour(float value, int digits, float expected) =>
        Assert.Equal(expected, CommonUtil.Round(value, digits));

    [Fact]
    public void Wobbles_and_hops_end_where_they_began()
    {
        var (tweens, highest) = (new List<Tween>(), 0f);
        var thing = new SceneObject("thing").AddComponent<DummyBehaviour>();
        var at = thing.Transform;
        CommonUtil.ScaleUpDown(at, tweens, 1.2f, 0.1f);
        CommonUtil.RotateVibration(at, tweens, 20, 0.1f, startDelay: 0.1f);
        thing.StartRoutine(CommonUtil.VerticalVibrate(at, tweens, 3, 0.1f, startDelay: 0));
        for (var i = 0; i < 45; i++)
        {
            game.Driver.RunFrame();
            // At the end the thing is back at 0, so only the highest point on the way proves that
            // it hopped.
            highest = MathF.Max(highest, at.Position.Y);
        }
        Assert.Equal(3, highest, 3);
        Assert.Equal((1f, 0f, 0f), (at.LocalScale.X, MathF.Round(at.Turn, 3), MathF.Round(at.Position.Y, 3)));
    }

    [Fact]
    public void Parts_of_lists()
    {
        List<int> ten = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];
        Assert.Equal([3, 3, 3, 1], new List<int[]>(ten.Split(3)).ConvertAll(chunk => chunk.Length));
        Assert.Empty(new List<int>().Split(3));
        // The remainder is never negative: -1 in 5 gives 4 and -6 gives 4 too. A length of 0 gives
        // 0 instead of a division by zero.
        Assert.Equal((4, 0, 4, 2, 0), (ObjectUtils.Repeat(-1, 5), ObjectUtils.Repeat(-5, 5), ObjectUtils.Repeat(-6, 5),
            ObjectUtils.Repeat(7, 5), ObjectUtils.Repeat(3, 0)));
    }

    /// <summary>
    /// Five share 100 at 20 each, within 10 to 30. Twenty would get 5 each, so 10 of size 10 come
    /// back. One would get 100, so 3 come back, whose 33.33 is above the upper bound.
    /// </summary>
    [Theory, InlineData(5, 5, 20, true), InlineData(20, 10, 10, false), InlineData(1, 3, 33.33f, false)]
    public void As_many_as_fit(int wanted, int count, float size, bool fits)
    {
        Assert.Equal(fits, UtilEx.CalculateIdealCount(100, 10, 30, wanted, out var ideal, out var idealSize));
        Assert.Equal((count, size), (ideal, MathF.Round(idealSize, 2)));
    }

    [Fact]
    public void Colours_go_round_in_hue_saturation_and_value()
    {
        Assert.Equal("#FF0000FF", Color.Red.RichTextTag());
        // Value and hue wrap round at 1: 0.9 + 0.3 gives 0.2, and 0.1 - 0.25 gives 0.85.
        Assert.Equal(0.2f, ColorUtils.FromHSVVector(new(0.1f, 0.5f, 0.9f)).ShiftHSV(0, 0, 0.3f).GetHSVVector().Z, 4);
        Assert.Equal(0.85f, ColorUtils.FromHSVVector(new(0.1f, 0.5f, 0.9f)).ShiftHSV(-0.25f, 0, 0).GetHSVVector().X, 4);
        foreach (var color in (Color[])[ColorUtils.pink, ColorUtils.niceBlue, ColorUtils.lightGreen, Color.White])
            Assert.Equal(color.ToString(), ColorUtils.FromHSVVector(color.GetHSVVector()).ToString());
        Assert.Equal("#11223380", CommonUtil.GetColorFromHex("11223380").ToString());
        Assert.Throws<FormatException>(() => CommonUtil.GetColorFromHex("#FFF"));
    }

    [Fact]
    public void Things_are_laid_out_in_rows_around_the_parent()
    {
        var parent = new SceneObject("parent");
        parent.Transform.Position = new(5, 5, 0);
        var items = new List<SpriteRenderer>();
        for (var i = 0; i < 3; i++)
        {
            items.Add(new SceneObject($"{i}", parent.Transform).AddComponent<SpriteRenderer>());
            (items[i].DrawMode, items[i].Size) = (SpriteDrawMode.Sliced, new(2, 1));
        }
        // Two items fill 4 of the 4.5, and a third would reach 6, so it begins a new row at the
        // left. Rows lie 2 apart, height 1 plus gap 1, and are centred on the parent's 5.
        ObjectUtils.DistributeObjects(items, parent.Transform, new(0, 1), minRowWidth: 4.5f);
        Assert.Equal([new(4, 4), new(6, 4), new(4, 6)], items.ConvertAll(item => item.Transform.Position2D));
    }
}
