/*
 * Works the gallery's buttons, switches, text field, dropdown and scroll list as a player would,
 * and reads the result from the widgets. Taps and drags go through the driver, while Type and the
 * key calls only fill the input queue, which is worked off when a frame runs. So a test has to run
 * a frame before it looks at what typing has done.
 */
namespace Lavafall.Game.Tests;

/// Uses every widget of the gallery as a player does.
public sealed class GalleryTests : IDisposable
{
    readonly TestGame game = new(scene: "samples/gallery");
    readonly GameDriver player;

    public GalleryTests()
    {
        player = game.Driver;
        player.Run(0.1f);
    }

    public void Dispose() => game.Dispose();

    T Find<T>(string name) where T : class => player.Find(name).GetComponentInChildren<T>(includeInactive: true)!;

    void Type(string text) => player.Game.InputQueue.Text(text);

    /// <summary>
    /// Puts the keys into the queue together, so one frame handles them in the order given.
    /// </summary>
    void Press(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys) player.Game.InputQueue.Key(key);
        player.RunFrame();
    }

    [Fact]
    public void Buttons_and_switches_are_tapped()
    {
        var (play, locked, sound) = (Find<Button>("play"), Find<Button>("locked"), Find<Toggle>("sound"));
        var clicks = 0;
        play.OnClick.Add(() => clicks++);
        // Adds 100, so that a click on the locked button would show in the sum: 101 instead of 1.
        locked.OnClick.Add(() => clicks += 100);
        var face = play.GetComponent<Image>()!;

        // Press and release fall into different frames, or the pressed picture could not be seen
        // between them.
        player.Game.InputQueue.Press(Canvas.ToScreen(play.Transform.Position2D));
        player.RunFrame();
        Assert.Equal("ui/btn-green-pressed", face.Sprite!.Name);
        player.Game.InputQueue.Release(Canvas.ToScreen(play.Transform.Position2D));
        player.RunFrame();
        Assert.Equal("ui/btn-green", face.Sprite!.Name);
        player.Tap(locked.SceneObject);
        player.Tap(sound.SceneObject);
        player.Run(0.5f);
        Assert.Equal((1, false), (clicks, sound.IsOn));
        Assert.Equal("ui/btn-grey", locked.GetComponent<Image>()!.Sprite!.Name);
    }

    [Fact]
    public void A_name_is_written()
    {
        var name = Find<InputField>("name");
        var written = new List<string>();
        name.OnEndEdit.Add(written.Add);
        player.Tap(name.SceneObject);
        // The field takes 13 characters, so "red>" is cut off. Deleting the first letter makes
        // room for exactly the Z.
        Type("Żofia <color=red>");
        Press(Key.Home, Key.Delete);
        Type("Z");
        Assert.True(name.IsFocused);
        player.RunFrame();
        Assert.Equal("Zofia <color=", name.Text);
        // Cut and pasted twice: the first paste brings the whole text back, and the second finds
        // the field full.
        player.Game.InputQueue.Key(Key.A, with: KeyModifiers.Control);
        player.Game.InputQueue.Key(Key.X, with: KeyModifiers.Control);
        player.Game.InputQueue.Key(Key.V, with: KeyModifiers.Control);
        player.Game.InputQueue.Key(Key.V, with: KeyModifiers.Control);
        player.RunFrame();
        Assert.Equal("Zofia <color=", name.Text);

        player.Game.InputQueue.Key(Key.Home);
        // Marks the five letters of the name from the start. Backspace removes them, and Enter
        // ends the editing, which reports the text once.
        for (var i = 0; i < 5; i++) player.Game.InputQueue.Key(Key.Right, with: KeyModifiers.Shift);
        Press(Key.Backspace, Key.Enter);
        Assert.Equal([" <color="], written);
        Assert.False(name.IsFocused);
    }

    [Fact]
    public void A_language_is_chosen()
    {
        var language = Find<Dropdown>("language");
        player.Tap(language.SceneObject);
        player.RunFrame();
        Assert.True(language.IsOpen);
        var rows = language.Transform.Find("list")!.Children;
        // Child 3 of the list stands for value 2, so the options begin at child 1.
        player.Tap(rows[3].SceneObject);
        Assert.Equal((2, false), (language.Value, language.IsOpen));

        player.Tap(language.SceneObject);
        // A tap beside the list closes it and, like Escape below, leaves the value as it was.
        player.TapScreen(new(540, 1800));                     // beside the list
        Assert.False(language.IsOpen);
        player.Tap(language.SceneObject);
        Press(Key.Escape);
        Assert.False(language.IsOpen);
        Assert.Equal(2, language.Value);

        // One Tab comes before the loop asks, so the focus moves at least once even if the
        // dropdown still has it.
        Press(Key.Tab);
        while (!language.IsFocused) Press(Key.Tab);
        // Enter opens the list, Down goes from 2 to 3, and the second Enter takes it.
        Press(Key.Enter, Key.Down, Key.Enter);
        Assert.Equal((3, false), (language.Value, language.IsOpen));
    }

    [Fact]
    public void The_list_is_pulled_and_its_bar_dragged()
    {
        var view = Find<ScrollView>("ranks");
        var window = Canvas.ToScreen(view.Transform.Position2D);
        player.Drag(window, window + new Vector2(0, 200));
        // The list glides on after the drag, so it gets time to stop before its position is
        // compared with the bar.
        player.Run(2);
        var thrown = view.VerticalNormalizedPosition;
        Assert.InRange(thrown, 0, 0.9f);
        var bar = view.VerticalBar!;
        Assert.Equal(thrown, bar.Value, 3);

        var handle = Canvas.ToScreen(bar.Transform.Find("handle")!.Position2D);
        player.Drag(handle, handle - new Vector2(0, 900));
        player.Run(0.5f);
        // 0 is the lower end of the list; however far the handle is pulled, the position stops
        // there.
        Assert.Equal(0, view.VerticalNormalizedPosition, 3);
    }
}
