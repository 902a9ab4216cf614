using Lavafall.Engine;

namespace Lavafall.Game.Tests;

/// All files under content/ can be loaded: every name in them exists and every field that must be set is set.
public sealed class ContentTests
{
    [Fact]
    public void Content_has_no_mistakes()
    {
        var mistakes = Content.CheckAll(Checkout.Content);
        Assert.True(mistakes.Count == 0, string.Join("\n", mistakes));
    }

    [Fact]
    public void A_wall_without_points_is_a_mistake()
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        File.WriteAllText(Path.Combine(folder, "walls.json"), """{ "base": true, "Walls": { "lines": [[], [[0, 0], [1, 0]]] } }""");
        Assert.Contains("two points", Assert.Single(Content.CheckAll(folder)).Text);
        Directory.Delete(folder, recursive: true);
    }
}
