/*
 * Moves fingers over a TestScreen and checks which events reach which widget. Touches wait until
 * the game runs a frame, so the tests queue them, call Frames and then read the Diary of a widget,
 * which notes its events in order and is empty again after each Read. A press and a release given
 * together are spread over two frames, which is why such steps run at least two.
 */
namespace Lavafall.Engine.Tests;

public class PointerTests
{
    static readonly Vector2 outside = new(5, 5);

    [Fact]
    public void A_finger_tells_the_top_widget_only()
    {
        using var screen = new TestScreen();
        var below = screen.Box<Diary>("below", Vector2.Zero, new(300));
        // Added later, it lies over the other. It reaches 50 from the centre and the one below
        // 150, so a move by 100 leaves the first and enters the second.
        var top = screen.Box<Diary>("top", Vector2.Zero, new(100));
        var player = screen.Player;

        player.Move(TestScreen.On(top));
        screen.Game.Frames(1);
        Assert.Equal("", top.Read());                       // a mouse that only passes by is no touch

        player.Press(TestScreen.On(top));
        player.Move(TestScreen.On(top) + new Vector2(100, 0));
        player.Move(TestScreen.On(top));
        screen.Game.Frames(1);
        Assert.Equal("enter press leave enter", top.Read());
        Assert.Equal("enter leave", below.Read());

        player.Release(TestScreen.On(top));
        screen.Game.Frames(1);
        Assert.Equal("release click leave", top.Read());

        player.Press(TestScreen.On(top));
        // The release still goes to the widget that was pressed, but as the finger has left it
        // there is no click.
        player.Release(outside);
        screen.Game.Frames(2);
        Assert.Equal("enter press leave release", top.Read());

        player.Press(TestScreen.On(top));
        // Cancelling releases without a click, and the leave comes after.
        player.Cancel();
        screen.Game.Frames(2);
        Assert.Equal("enter press release leave", top.Read());
    }

    [Fact]
    public void A_quick_tap_is_seen_by_those_who_look_once_per_frame()
    {
        using var screen = new TestScreen();
        // Both taps are over before the first frame. Each still gets one frame with down and held
        // and one with up, and the fifth frame is quiet.
        for (var tap = 0; tap < 2; tap++)
        {
            screen.Player.Press(outside);
            screen.Player.Release(outside);
        }
        var seen = new List<string>();
        for (var frame = 0; frame < 5; frame++)
        {
            screen.Game.Frames(1);
            seen.Add((Pointer.WentDown ? "down " : "") + (Pointer.IsHeld ? "held" : "") + (Pointer.WentUp ? "up" : ""));
        }
        Assert.Equal(["down held", "up", "down held", "up", ""], seen);
    }

    [Fact]
    public void Each_finger_has_its_own_touch()
    {
        using var screen = new TestScreen();
        var left = screen.Box<Diary>("left", new(-300, 0), new(100));
        var right = screen.Box<Diary>("right", new(300, 0), new(100));
        screen.Player.Press(TestScreen.On(left), finger: 1);
        screen.Player.Press(TestScreen.On(right), finger: 2);
        screen.Game.Frames(1);
        Assert.Equal(2, Pointer.Fingers.Count);
        // The position is that of the finger that came first.
        Assert.Equal(TestScreen.On(left), Pointer.Position);
        screen.Player.Release(TestScreen.On(right), finger: 2);
        screen.Game.Frames(1);
        Assert.Equal(("enter press", "enter press release click leave"), (left.Read(), right.Read()));

        screen.Player.Release(TestScreen.On(left), finger: 1);
        // With this off, a second finger is ignored while the first is down.
        Pointer.SeveralFingers = false;
        screen.Player.Press(TestScreen.On(left), finger: 1);
        screen.Player.Press(TestScreen.On(right), finger: 2);
        screen.Game.Frames(3);
        Assert.Equal("", right.Read());
    }

    [Fact]
    public void Things_on_the_board_are_entered_when_they_move_under_a_resting_finger()
    {
        using var screen = new TestScreen();
        var stone = new SceneObject("stone") { Transform = { LocalPosition = new(3, 0, 0) } };
        stone.AddComponent<CircleCollider>();
        var diary = stone.AddComponent<Diary>();
        screen.Player.Press(Canvas.ToScreen(Vector2.Zero));
        screen.Game.Frames(2);
        Assert.Equal("", diary.Read());
        // The finger rests and the stone comes to it. It is entered but not pressed, for the press
        // happened before it was there.
        stone.Transform.LocalPosition = Vector3.Zero;
        screen.Game.Frames(2);
        Assert.Equal("enter", diary.Read());

        var popup = screen.Box("popup", Vector2.Zero, new(500));
        screen.Game.Frames(2);
        // Stone and popup both go before the next frame, so the stone is not entered again once
        // the popup is gone, and exactly one leave is noted.
        stone.Transform.LocalPosition = new(3, 0, 0);
        popup.SceneObject.Destroy();
        screen.Game.Frames(2);
        Assert.Equal("leave", diary.Read());
    }

    [Fact]
    public void Only_what_can_be_touched_is_in_the_way()
    {
        using var screen = new TestScreen();
        var box = screen.Box<Diary>("box", Vector2.Zero, new(100));
        var graphic = box.GetComponent<Graphic>()!;
        // No frame runs in this test: each answer must follow the change before it at once.
        Assert.True(Pointer.IsInterfaceAt(TestScreen.On(box)));
        Assert.False(Pointer.IsInterfaceAt(outside));

        graphic.CatchesPointer = false;
        Assert.False(Pointer.IsInterfaceAt(TestScreen.On(box)));
        graphic.CatchesPointer = true;

        var group = box.SceneObject.AddComponent<CanvasGroup>();
        group.BlocksPointers = false;
        Assert.False(Pointer.IsInterfaceAt(TestScreen.On(box)));
        group.BlocksPointers = true;

        var window = screen.Box("window", new(500, 0), new(100));
        // The window spans 450 to 550 and the box -50 to 50, so the mask hides the box entirely.
        window.SceneObject.AddComponent<Mask>();
        box.Transform.Parent = window;
        Assert.False(Pointer.IsInterfaceAt(TestScreen.On(box)));
        box.Transform.Parent = screen.Root;

        var listens = new SceneObject("input").AddComponent<InterfaceInput>();
        Assert.True(Pointer.IsInterfaceAt(TestScreen.On(box)));
        // Disabling the listener shuts out the box, though the box has not changed. An enabled one
        // beside it lets touches in again.
        listens.Enabled = false;
        Assert.False(Pointer.IsInterfaceAt(TestScreen.On(box)));
        new SceneObject("input of the next scene").AddComponent<InterfaceInput>();
        Assert.True(Pointer.IsInterfaceAt(TestScreen.On(box)));
    }

    [Fact]
    public void A_canvas_of_its_own_lifts_a_button_over_a_dimmed_screen()
    {
        using var screen = new TestScreen();
        var button = screen.Box<Diary>("button", Vector2.Zero, new(100));
        // Added after the button and large enough to cover it, the dimmer takes the tap.
        screen.Box("dimmer", Vector2.Zero, new(1080, 1920));
        screen.Tap(button);
        Assert.Equal("", button.Read());

        var lift = button.SceneObject.AddComponent<Canvas>();
        (lift.OverrideSorting, lift.SortingLayer, lift.SortingOrder) = (true, Canvas.OverlayLayer, 1);
        screen.Tap(button);
        Assert.Equal("enter press release click leave", button.Read());

        // DestroyNow takes the canvas away before the next tap, and the button falls back under
        // the dimmer.
        lift.DestroyNow();
        screen.Tap(button);
        Assert.Equal("", button.Read());
    }
}
