using Lavafall.Engine;

namespace Lavafall.Game.Tests;

/// All files under content/ can be loaded: every name in them exists and every field that must be set is set.
public sealed class ContentTests
{
    [Fact]
    public void Content_has_no_mistakes()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !File.Exists(Path.Combine(folder.FullName, "Lavafall.slnx"))) folder = folder.Parent;
        System.Reflection.Assembly.Load("Lavafall.Game");
        var mistakes = Content.CheckAll(Path.Combine(folder!.FullName, "content"));
        Assert.True(mistakes.Count == 0, string.Join("\n", mistakes));
    }
}
