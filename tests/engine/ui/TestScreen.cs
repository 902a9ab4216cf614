/*
 * Gives interface tests a running game with one canvas, boxes to put on it and a queue of player
 * input. A test makes widgets with Box, finds their place on the screen with On, queues input
 * through Player or Tap and runs frames so that it takes effect. Block lets a box catch the
 * pointer without painting, and Diary records which messages arrive.
 */
namespace Lavafall.Engine.Tests;

/// A canvas without pictures, and a player to use it.
sealed class TestScreen : IDisposable
{
    internal readonly TestRuntime Game = new();
    internal readonly UIRect Root;

    internal TestScreen()
    {
        var canvas = new SceneObject("canvas", null, isInterface: true);
        canvas.AddComponent<Canvas>();
        Root = (UIRect)canvas.Transform;
    }

    internal InputQueue Player => Game.Runtime.InputQueue;

    /// A box that catches the pointer, by its centre from the middle of its parent.
    internal UIRect Box(string name, Vector2 at, Vector2 size, UIRect? parent = null)
    {
        var rect = (UIRect)new SceneObject(name, parent ?? Root).Transform;
        (rect.AnchoredPosition, rect.SizeDelta) = (at, size);
        rect.SceneObject.AddComponent<Block>();
        return rect;
    }

    /// <summary>
    /// The component joins the Block on the same object, which catches the pointer for it.
    /// </summary>
    internal T Box<T>(string name, Vector2 at, Vector2 size, UIRect? parent = null) where T : Component, new() =>
        Box(name, at, size, parent).SceneObject.AddComponent<T>();

    /// <summary>
    /// Goes from the middle of the rectangle, not from its pivot, through the world to screen
    /// units, so it also fits widgets whose pivot is off centre.
    /// </summary>
    internal static Vector2 On(Component widget) =>
        Canvas.ToScreen(widget.Transform.TransformPoint(((UIRect)widget.Transform).Rect.Center));

    /// <summary>
    /// Press and release are queued together, before a frame can move the widget away from under
    /// the finger.
    /// </summary>
    internal void Tap(Component widget)
    {
        Player.Press(On(widget));
        Player.Release(On(widget));
        Game.Frames(2);
    }

    public void Dispose()
    {
        // Errors are checked after the game is gone, so those raised while it shuts down fail the
        // test too.
        Game.Dispose();
        Assert.Empty(Game.Errors);
    }
}

sealed class Block : Graphic
{
    private protected override bool CatchesByNature => true;
    internal override void Paint(in Brush brush) { }
}

/// Writes down its pointer messages.
sealed class Diary : Component
{
    internal readonly List<string> Pages = [];

    /// <summary>
    /// Empties the diary, so each call tells only what came since the last one.
    /// </summary>
    internal string Read()
    {
        var text = string.Join(" ", Pages);
        Pages.Clear();
        return text;
    }

    protected internal override void OnPointerEnter(PointerEvent pointer) => Pages.Add("enter");
    protected internal override void OnPointerPress(PointerEvent pointer) => Pages.Add("press");
    protected internal override void OnPointerRelease(PointerEvent pointer) => Pages.Add("release");
    protected internal override void OnPointerLeave(PointerEvent pointer) => Pages.Add("leave");
    protected internal override void OnPointerClick(PointerEvent pointer) => Pages.Add("click");
}
