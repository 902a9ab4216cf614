/*
 * Checks which errors the tools' console lists and how it scrolls. A test logs first, then opens
 * the list with Unfold and reads it with Seen. The list has up to nine row objects for a thousand
 * lines, so Seen must go by where a row lies and not by its number.
 */
namespace Lavafall.Game.Tests.Developer;

public sealed class ConsoleTests : IDisposable
{
    const int Rows = 9;
    readonly TestGame game = new(tools: true);

    public void Dispose()
    {
        // The tests log errors on purpose, so these are forgiven before the game is disposed.
        game.ForgiveAll();
        game.Dispose();
    }

    ScrollView Unfold()
    {
        game.Tap("fold");
        return game.Driver.Find("area").GetComponentInChildren<ScrollView>()!;
    }

    /// The lines in the window, from the top.
    List<string> Seen()
    {
        // The rows follow a new scroll position only when a frame has run.
        game.Driver.RunFrame();
        var window = (UIRect)game.Driver.Find<InGameLogger>().Transform.Find("errors/area/window")!;
        var rows = new SortedList<float, string>();
        for (var i = 0; i < Rows; i++)
            if (window.Find($"content/Item {i}") is UIRect { SceneObject.ActiveSelf: true } row)
            {
                var at = window.InverseTransformPoint(row.TransformPoint(row.Rect.Center));
                // A row counts as seen if its centre is within the window. Y grows upwards, so the
                // negated Y sorts the top row first.
                if (MathF.Abs(at.Y - window.Rect.Center.Y) < window.Size.Y / 2)
                    rows.Add(-at.Y, row.SceneObject.GetComponentInChildren<Text>()!.Value);
            }
        return [.. rows.Values];
    }

    [Fact]
    public void The_last_thousand_errors_can_be_scrolled_without_a_gap()
    {
        for (var i = 0; i < 10_000; i++) Log.Error($"error {i}");
        var list = Unfold();
        // Of 10,000 errors the last 1,000 are kept, so the list begins at 9000.
        Assert.Equal(["error 9000", "error 9001", "error 9002"], Seen()[..3]);
        for (var place = 1f; place >= 0; place -= 0.0717f)
        {
            list.VerticalNormalizedPosition = place;
            var seen = Seen();
            Assert.InRange(seen.Count, 7, Rows);
            // Skips the six characters of "error " to get the number.
            var first = int.Parse(seen[0][6..]);
            for (var i = 0; i < seen.Count; i++) Assert.Equal($"error {first + i}", seen[i]);
        }
        list.VerticalNormalizedPosition = 0;
        Assert.Equal("error 9999", Seen()[^1]);
    }

    [Fact]
    public void Only_errors_of_the_game_are_listed_in_one_line_each()
    {
        Log.Info("news");
        Log.Warning("a warning");
        try { throw new InvalidOperationException("It broke.\nA second line."); }
        catch (InvalidOperationException failure) { Log.Failure(failure, null, "the test"); }
        Log.Error(new string('x', 1000));
        Log.Error("the console's own", game.Driver.Find("fold"));
        Unfold();
        // News and warnings are left out, as is the error that names an object of the console
        // itself. A failure keeps the first line of its message, and 1,000 letters are cut to 400.
        Assert.Equal(["the test failed: System.InvalidOperationException: It broke.", new string('x', 400)], Seen());
    }
}
