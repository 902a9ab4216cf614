/*
 * Checks what listeners and awaiting code may rely on while a game starts, runs and ends. The
 * tests build a TestRuntime, drive it by hand through SetFocus, Frames or AsGame, and compare what
 * reached the listeners or which exception came out.
 */
namespace Lavafall.Engine.Tests.Runtimes;

public class RuntimeTests
{
    [Fact]
    public void Progress_is_saved_before_the_end_whatever_fails_before()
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
        // Only the first two entries answer SetFocus. Leaving the using block ends the game, which
        // must report the lost focus once more before Quitting. The listener that throws is
        // registered first, so the list also shows that the next one is still called.
        Assert.Equal(["saved", "back", "saved", "quitting"], told);
    }

    [Fact]
    public void What_a_listener_awaits_goes_on_inside_a_frame()
    {
        using var game = new TestRuntime();
        var (main, thread) = (Environment.CurrentManagedThreadId, 0);
        game.Runtime.FocusChanged += focused =>
        {
            if (thread == 0) Greet().Forget();
        };
        game.Runtime.SetFocus(false);
        game.Frames(2);
        Assert.Equal(main, thread);

        async Task Greet()
        {
            await Frames.Next();
            thread = Environment.CurrentManagedThreadId;
        }
    }

    [Fact]
    public void Nothing_outside_the_game_awaits_it()
    {
        using var game = new TestRuntime();
        Assert.Throws<InvalidOperationException>(() => { _ = Frames.Next(); });
        game.Runtime.AsGame(() => _ = Frames.Next());
    }

    [Theory]
    [InlineData(PictureMode.None)]
    [InlineData(PictureMode.Memory)]
    public void A_game_that_cannot_start_says_why_and_leaves_room_for_the_next(PictureMode picture)
    {
        using var content = new ContentFolder().With("layers", "{");
        Assert.Throws<ContentException>(() => new TestRuntime(content.Path, picture));
        // Starts only if the failed constructor gave back what it held, since it returned nothing
        // that could be disposed.
        using var next = new TestRuntime();
    }
}
