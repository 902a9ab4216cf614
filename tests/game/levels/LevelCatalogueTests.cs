namespace Lavafall.Game.Tests.Levels;

public sealed class LevelCatalogueTests
{
    [Theory]
    [InlineData(0, "A", 0), InlineData(1, "A", 1), InlineData(2, "B", 0)]
    [InlineData(3, "A", 2), InlineData(4, "A", 3), InlineData(5, "B", 1)]
    public void Segments_mix_the_kinds(int levelIndex, string type, int index)
    {
        var segments = new LevelSegments(new("A", 100, 2), new("B", 50, 1));
        Assert.Equal(150, segments.TotalLevel);
        Assert.Equal((type, index), segments.Find(levelIndex));
    }

    /// Each time all levels have been played, they come again in a new order. Every one of them comes, also when the
    /// saved order is from a time with fewer or more levels.
    [Fact]
    public void Played_out_levels_come_again_in_another_order()
    {
        using var game = new TestGame(level: 1);
        var catalogue = game.Driver.Find<LevelCoordinator>();
        var setting = Content.Asset<LevelSetting>("normal_levels");
        Assert.Equal(150, Number(149));
        Assert.Equal(1, catalogue.NgNumber);

        var again = new List<int>();
        for (var index = 200; index < 400; index++) again.Add(Number(index));
        Assert.Equal(2, catalogue.NgNumber);
        Assert.Equal(200, new HashSet<int>(again).Count);
        Assert.All(again, number => Assert.InRange(number, 1, 200));
        Assert.True(again.FindIndex(number => number != again.IndexOf(number) + 1) >= 0, "The order was to be new.");
        Number(400);
        Assert.Equal(3, catalogue.NgNumber);

        setting.CacheLevels.RemoveRange(10, 190);
        Assert.InRange(Number(450), 1, 200);
        setting.CacheLevels.Insert(50, 200);
        Assert.InRange(Number(450), 1, 200);

        int Number(int index) => catalogue.Find(index).Number;
    }

    /// Hundreds of levels would fill the memory.
    [Fact]
    public void Only_the_neighbours_of_a_level_stay_loaded()
    {
        using var game = new TestGame(level: 1);
        var first = Template(1);
        for (var index = 1; index < 4; index++)
        {
            game.Driver.Game.AsGame(() => game.Driver.Find<LevelCoordinator>().LoadLevel(index).Forget());
            game.Driver.Run(0.5f);
        }
        Assert.NotSame(first, Template(1));
        Assert.Same(game.Driver.Find<LevelCoordinator>().GetPreviousLevel()!.SceneObject, Template(3));

        static SceneObject Template(int number) => Content.Template($"Level_{number}");
    }

    /// A level that can't be loaded is told to the one who asked, and the one before stays ready for another try.
    [Fact]
    public void A_missing_level_keeps_the_one_before()
    {
        using var game = new TestGame(level: 3);
        var catalogue = game.Driver.Find<LevelCoordinator>();
        Content.Asset<LevelSetting>("normal_levels").Schema = "Nowhere_{0}";
        Task load = Task.CompletedTask;
        game.Driver.Game.AsGame(() => load = catalogue.LoadLevel(7));
        game.Driver.RunUntil(() => load.IsCompleted, "the loader has answered");
        Assert.IsType<KeyNotFoundException>(load.Exception!.InnerException);
        Assert.Equal(2, catalogue.GetNextLevel()!.currentLevelIndex);
    }
}
