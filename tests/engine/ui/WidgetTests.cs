namespace Lavafall.Engine.Tests;

public class WidgetTests
{
    [Fact]
    public void AButtonClicksOnlyWhileItCanBeUsed()
    {
        using var screen = new TestScreen();
        var group = screen.Box("group", Vector2.Zero, new(500)).SceneObject.AddComponent<CanvasGroup>();
        var button = screen.Box<Button>("button", Vector2.Zero, new(100), (UIRect)group.Transform);
        int clicks = 0, first = 0;
        button.OnClick.Add(() => clicks++);
        button.OnClick.AddOnce(() => first++);
        screen.Tap(button);
        screen.Tap(button);
        Assert.Equal((2, 1), (clicks, first));

        button.Interactable = false;
        screen.Tap(button);
        button.Interactable = true;
        group.Interactable = false;
        screen.Tap(button);
        Assert.Equal(2, clicks);

        group.Interactable = true;
        screen.Player.Press(TestScreen.On(button));
        screen.Game.Frames(1);
        Assert.True(button.IsPressed);
        button.SceneObject.SetActive(false);
        Assert.False(button.IsPressed);
        button.SceneObject.SetActive(true);
        button.OnClick.RemoveAllListeners();
        screen.Player.Release(TestScreen.On(button));
        screen.Tap(button);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void KeysReachWhatAFingerCouldReach()
    {
        using var screen = new TestScreen();
        var used = new List<string>();
        var play = Add("play", 300, false);
        Add("home", 0, true);
        screen.Box("dimmer", Vector2.Zero, new(1080, 1920));
        Add("ok", 100, false);
        Add("close", -300, true);
        var leave = 0;
        Keyboard.LeaveAsked += () => leave++;

        Press(Key.Escape);
        Press(Key.Tab);
        Press(Key.Space);
        Press(Key.Tab);
        Press(Key.Enter);
        Press(Key.Tab);
        Press(Key.Enter);
        Assert.Equal(["close", "ok", "close", "ok"], used);

        used.Clear();
        foreach (var name in new[] { "dimmer", "ok", "close" }) screen.Root.Find(name)!.SceneObject.SetActive(false);
        Press(Key.Escape);
        Press(Key.Space);                                    // the focus went with its button
        Assert.Equal(["home"], used);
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

        void Press(Key key)
        {
            screen.Player.Key(key);
            screen.Game.Frames(1);
        }
    }

    [Fact]
    public void AListIsThrownPulledBeyondItsEndAndSpringsBack()
    {
        using var screen = new TestScreen();
        var window = screen.Box("window", Vector2.Zero, new(400, 600));
        var content = screen.Box("content", Vector2.Zero, new(400, 2400), window);
        content.SetAnchors(new(0.5f, 1), new(0.5f, 1));
        content.Pivot = new(0.5f, 1);
        content.AnchoredPosition = Vector2.Zero;
        var row = screen.Box<Diary>("row", new(0, 1000), new(400, 200), content);
        var scroll = window.SceneObject.AddComponent<ScrollView>();
        scroll.Content = content;
        screen.Game.Frames(2);
        Assert.Equal(1, scroll.VerticalNormalizedPosition, 3);

        var at = TestScreen.On(row);
        screen.Player.Press(at);
        for (var i = 1; i <= 10; i++)
        {
            screen.Player.Move(at + new Vector2(0, i * 30));
            screen.Game.Frames(1);
        }
        Assert.Equal(270, content.AnchoredPosition.Y, 0.1f);    // the first step only tells a pull from a tap
        Assert.Equal("enter press release", row.Read());    // a pulled list is no click on its row
        screen.Player.Release(at + new Vector2(0, 300));
        screen.Game.Frames(30);
        Assert.InRange(content.AnchoredPosition.Y, 500, 1700);

        scroll.VerticalNormalizedPosition = 1;
        screen.Player.Press(at);
        screen.Player.Move(at - new Vector2(0, 20));
        screen.Player.Move(at - new Vector2(0, 420));
        screen.Game.Frames(1);
        Assert.InRange(content.AnchoredPosition.Y, -300, -50);
        screen.Player.Release(at - new Vector2(0, 420));
        screen.Game.Run(1.5f);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);

        screen.Player.Wheel(at, new(0, -100));
        screen.Game.Frames(2);
        Assert.Equal(1800, content.AnchoredPosition.Y, 0.01f);
        Assert.Equal(0, scroll.VerticalNormalizedPosition, 3);
    }

    [Fact]
    public void ASliderFollowsTheFingerAlsoBesideItsBar()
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
        Assert.Equal([0.5f, 0.75f, 1], told);
    }
}
