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
}
