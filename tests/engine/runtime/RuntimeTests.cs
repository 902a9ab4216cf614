namespace Lavafall.Engine.Tests.Runtimes;

public class RuntimeTests
{
    [Fact]
    public void ProgressIsSavedBeforeTheEndWhateverFailsBefore()
    {
        var told = new List<string>();
        using (var game = new TestRuntime())
        {
            game.Runtime.FocusChanged += _ => throw new InvalidOperationException("no");
            game.Runtime.FocusChanged += focused => told.Add(focused ? "back" : "saved");
            game.Runtime.Quitting += () => told.Add("quitting");
            game.Runtime.SetFocus(false);
            game.Runtime.SetFocus(true);
        }
        Assert.Equal(["saved", "back", "saved", "quitting"], told);
    }
}
