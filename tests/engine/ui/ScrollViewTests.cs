/*
 * Drives a ScrollView with fingers, a wheel and set velocities, and follows the place of its
 * content. The constructor hangs the content by its top edge, so Place is 0 at the start of the
 * list, 2400 - 600 = 1800 at its end, and below 0 when the list is pulled beyond its start. Input
 * waits in the player's queue until a frame runs, and the Diary on the row tells which pointer
 * messages got through.
 */
namespace Lavafall.Engine.Tests;

/// A list of 2400 units in a window of 600, with one row to touch.
public sealed class ScrollViewTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly UIRect content;
    readonly Diary row;
    readonly ScrollView scroll;

    public ScrollViewTests()
    {
        var window = screen.Box("window", Vector2.Zero, new(400, 600));
        content = screen.Box("content", Vector2.Zero, new(400, 2400), window);
        content.SetAnchors(new(0.5f, 1), new(0.5f, 1));
        content.Pivot = new(0.5f, 1);
        content.AnchoredPosition = Vector2.Zero;
        // The row's centre lies 1000 above the content's middle, which is 200 below its top, and
        // therefore in sight while the list rests at its start.
        row = screen.Box<Diary>("row", new(0, 1000), new(400, 200), content);
        scroll = window.SceneObject.AddComponent<ScrollView>();
        scroll.Content = content;
        screen.Game.Frames(2);
    }

    public void Dispose() => screen.Dispose();

    float Place => content.AnchoredPosition.Y;

    /// The finger stays down.
    void Pull(Vector2 from, float speed, int frames = 10)
    {
        screen.Player.Press(from);
        for (var i = 1; i <= frames; i++)
        {
            screen.Player.Move(from + new Vector2(0, i * speed / 60));
            screen.Game.Frames(1);
        }
    }

    [Fact]
    public void A_list_is_thrown_pulled_beyond_its_end_and_springs_back()
    {
        Assert.Equal(1, scroll.VerticalNormalizedPosition, 3);
        var at = TestScreen.On(row);
        Pull(at, 1800);
        Assert.Equal(270, Place, 0.1f);                     // the first step only tells a pull from a tap
        Assert.Equal("enter press release", row.Read());    // a pulled list is no click on its row
        screen.Player.Release(at + new Vector2(0, 300));
        screen.Game.Frames(30);
        Assert.InRange(Place, 500, 1700);

        // Brings the list back to its start, while the press that follows stops what is left of
        // the throw.
        scroll.VerticalNormalizedPosition = 1;
        screen.Player.Press(at);
        // This first small move uses up the step that makes a pull of the touch. The next one goes
        // 400 further, but beyond the end the list gives way only in part, hence at most 300.
        screen.Player.Move(at - new Vector2(0, 20));
        screen.Player.Move(at - new Vector2(0, 420));
        screen.Game.Frames(1);
        Assert.InRange(Place, -300, -50);
        screen.Player.Release(at - new Vector2(0, 420));
        screen.Game.Run(1.5f);
        Assert.Equal(0, Place, 0.01f);

        screen.Player.Wheel(at, new(0, -100));
        screen.Game.Run(1);
        Assert.Equal(1800, Place, 0.01f);
        Assert.Equal(0, scroll.VerticalNormalizedPosition, 3);
    }

    [Fact]
    public void A_short_flick_throws_at_the_speed_of_the_finger()
    {
        Pull(new(540, 800), speed: 2400, frames: 4);
        screen.Player.Release(new(540, 960));
        screen.Game.Frames(1);
        // The finger goes at 2400. The lower bound leaves room for smoothing and for the first
        // frame of slowing down.
        Assert.InRange(scroll.Velocity.Y, 1700, 2400);
    }

    [Fact]
    public void A_throw_against_the_end_runs_over_it_a_little_and_comes_back_once()
    {
        content.AnchoredPosition = new(0, 100);
        scroll.Velocity = new(0, -3000);
        var places = new List<float>();
        var furthest = 0;
        for (var i = 0; i < 60; i++)
        {
            screen.Game.Frames(1);
            places.Add(Place);
            if (Place < places[furthest]) furthest = i;
        }
        Assert.InRange(places[furthest], -120, -40);
        // After the furthest point each place must lie between the one before and 0, so the list
        // neither turns round again nor swings past its end.
        for (var i = furthest + 1; i < places.Count; i++) Assert.InRange(places[i], places[i - 1], 0);
        Assert.Equal(0, places[^1], 0.01f);
    }

    [Fact]
    public void A_touch_that_stops_a_rolling_list_presses_nothing()
    {
        scroll.Velocity = new(0, 600);
        screen.Tap(row);
        // The press only halts the list: the row hears nothing, not even an enter. The second tap
        // meets a resting list and clicks as usual.
        Assert.Equal(("", Vector2.Zero), (row.Read(), scroll.Velocity));
        screen.Tap(row);
        Assert.Equal("enter press release click leave", row.Read());
    }

    [Fact]
    public void Of_two_fingers_one_pulls()
    {
        screen.Player.Press(new(540, 960), finger: 1);
        screen.Player.Press(new(540, 760), finger: 2);
        for (var i = 1; i <= 5; i++)
        {
            screen.Player.Move(new(540, 960 + i * 20), finger: 1);
            screen.Player.Move(new(540, 760 + i * 20), finger: 2);
            screen.Game.Frames(1);
            // Both fingers move 20 a frame. With one of them pulling, and its first step spent on
            // starting the pull, the places are 0, 20, 40, 60 and 80; two pulling would double the
            // steps.
            Assert.Equal((i - 1) * 20, Place, 0.1f);
        }
    }
}
