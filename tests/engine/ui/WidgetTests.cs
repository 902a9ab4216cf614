/*
 * Uses buttons and a slider as a player would, by finger and by key, and counts what they report.
 * Each test builds its widgets on a TestScreen, queues input and runs frames before it looks at
 * the result. What lies on top matters throughout: a later box that covers the screen keeps
 * fingers and keys from the widgets beneath it.
 */
namespace Lavafall.Engine.Tests;

public class WidgetTests
{
    [Fact]
    public void A_button_clicks_only_while_it_can_be_used()
    {
        using var screen = new TestScreen();
        var group = screen.Box("group", Vector2.Zero, new(500)).SceneObject.AddComponent<CanvasGroup>();
        var button = screen.Box<Button>("button", Vector2.Zero, new(100), (UIRect)group.Transform);
        int clicks = 0, first = 0;
        button.OnClick.Add(() => clicks++);
        // Added with AddOnce, this listener hears the first of the two clicks only.
        button.OnClick.AddOnce(() => first++);
        screen.Tap(button);
        screen.Tap(button);
        Assert.Equal((2, 1), (clicks, first));

        button.Interactable = false;
        screen.Tap(button);
        button.Interactable = true;
        // The button itself is usable again here, so the missing click is due to the group above
        // it.
        group.Interactable = false;
        screen.Tap(button);
        Assert.Equal(2, clicks);

        group.Interactable = true;
        screen.Player.Press(TestScreen.On(button));
        screen.Game.Frames(1);
        Assert.True(button.IsPressed);
        button.SceneObject.SetActive(false);
        // No frame has run since the button was hidden: being deactivated must end the press at
        // once.
        Assert.False(button.IsPressed);
        button.SceneObject.SetActive(true);
        // With the listeners gone, neither the late release nor a complete tap can raise the count
        // from 2.
        button.OnClick.RemoveAllListeners();
        screen.Player.Release(TestScreen.On(button));
        screen.Tap(button);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void Keys_reach_what_a_finger_could_reach()
    {
        using var screen = new TestScreen();
        var used = new List<string>();
        var play = Add("play", 300, false);
        Add("home", 0, true);
        // Covers play and home, which were made before it, while ok and close come later and lie
        // above it.
        screen.Box("dimmer", Vector2.Zero, new(1080, 1920));
        Add("ok", 100, false);
        Add("close", -300, true);
        var leave = 0;
        Keyboard.LeaveAsked += () => leave++;

        // Both home and close answer Escape, but only close is within reach. Tab then goes to ok,
        // to close and round to ok again, passing over the two covered buttons.
        Press(Key.Escape);
        Press(Key.Tab);
        Press(Key.Space);
        Press(Key.Tab);
        Press(Key.Enter);
        Press(Key.Tab);
        Press(Key.Enter);
        Assert.Equal(["close", "ok", "close", "ok"], used);

        used.Clear();
        // Uncovers play and home, and hides ok, which has the focus at this moment.
        foreach (var name in new[] { "dimmer", "ok", "close" }) screen.Root.Find(name)!.SceneObject.SetActive(false);
        Press(Key.Escape);
        Press(Key.Space);                                    // the focus went with its button
        Assert.Equal(["home"], used);

        // Gives the focus to a button that can be reached now, before the popup covers it.
        Press(Key.Tab);
        screen.Box("popup", Vector2.Zero, new(1080, 1920));
        Press(Key.Enter);
        Assert.Equal(["home"], used);                        // the focused button lies under the popup now
        screen.Root.Find("popup")!.SceneObject.DestroyNow();
        // With home hidden no button in reach answers Escape, so the key becomes a wish to leave.
        // The count of 1 also shows that the earlier Escapes, which found a button, raised no such
        // wish.
        play.Transform.Parent!.Find("home")!.SceneObject.SetActive(false);
        Press(Key.Escape);
        Assert.Equal(1, leave);

        Button Add(string name, float y, bool answersEscape)
        {
            var button = screen.Box<Button>(name, new(0, y), new(100));
            button.AnswersEscape = answersEscape;
            button.OnClick.Add(() => used.Add(name));
            return button;
        }

        // One frame for each key, so that its effect on the focus is there before the next key
        // comes.
        void Press(Key key)
        {
            screen.Player.Key(key);
            screen.Game.Frames(1);
        }
    }

    [Fact]
    public void A_slider_follows_the_finger_also_beside_its_bar()
    {
        using var screen = new TestScreen();
        var slider = screen.Box<Slider>("slider", new(0, 100), new(400, 40));
        var told = new List<float>();
        slider.OnChanged.Add(told.Add);
        screen.Player.Press(TestScreen.On(slider));
        screen.Game.Frames(1);
        screen.Player.Move(TestScreen.On(slider) + new Vector2(100, 300));
        screen.Game.Frames(1);
        screen.Player.Move(TestScreen.On(slider) + new Vector2(900, 300));
        screen.Game.Frames(1);
        // The bar is 400 wide: its middle gives 0.5, 100 to the right adds a quarter, and 900 is
        // held at 1. The finger being 300 above the bar changes nothing.
        Assert.Equal([0.5f, 0.75f, 1], told);

        screen.Player.Release(TestScreen.On(slider));
        screen.Player.Key(Key.Tab);
        screen.Player.Key(Key.Left);
        screen.Game.Frames(1);
        slider.Interactable = false;
        screen.Player.Key(Key.Left);
        screen.Game.Frames(1);
        // The finger was released over the middle, at 0.5, and one Left takes off 0.1. The second
        // Left finds the slider switched off and does nothing.
        Assert.Equal(0.4f, slider.Value, 0.001f);
    }
}
