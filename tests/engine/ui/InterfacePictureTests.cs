/*
 * Paints small interface scenes into an in-memory display and checks single pixels. The
 * constructor makes the canvas, a test hangs boxes below it with Box, and Picture runs a frame,
 * paints and hands back the pixels. The canvas has 1080 by 1920 units with y upwards from its
 * middle, the picture 108 by 192 pixels with y downwards, so a box at (0, 600) has its centre at
 * pixel (54, 96 - 60 = 36). Boxes made later paint over earlier ones.
 */
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Tests;

/// Plain colours in a window of a tenth of the screen's size, looked at pixel by pixel.
public sealed class InterfacePictureTests : IDisposable
{
    readonly TestRuntime game = new(Checkout.Content);
    readonly UIRect root;

    public InterfacePictureTests()
    {
        // The cast holds because an interface object gets a UIRect as its transform.
        root = (UIRect)new SceneObject("canvas", null, isInterface: true).Transform;
        root.SceneObject.AddComponent<Canvas>();
    }

    public void Dispose() => game.Dispose();

    static UIRect Box(UIRect parent, Vector2 at, float size, Color color)
    {
        var rect = (UIRect)new SceneObject("box", parent).Transform;
        (rect.AnchoredPosition, rect.SizeDelta) = (at, new(size));
        rect.SceneObject.AddComponent<Image>().Color = color;
        return rect;
    }

    /// <summary>
    /// The frame comes first so that layout and components have caught up with the test's changes.
    /// The pixels are read before End closes the picture, and the caller disposes of the bitmap. A
    /// width above 108 leaves room beside the canvas.
    /// </summary>
    SKBitmap Picture(int width = 108)
    {
        game.Frames(1);
        using var display = Display.InMemory(width, 192);
        using var painters = new Painters(display);
        display.Begin(SKColors.Black);
        painters.Paint();
        var pixels = display.ReadPixels();
        display.End();
        return pixels;
    }

    /// Anybody can call himself "<icon=x>" on a leaderboard.
    [Fact]
    public void What_cannot_be_drawn_leaves_a_gap_only()
    {
        var text = new SceneObject("text", root).AddComponent<Text>();
        (text.Rect.SizeDelta, text.Value) = (new(300, 100), "<icon=nonsense>");
        // Made after the text, so the green pixel shows that painting went on past the icon that
        // could not be drawn.
        Box(root, Vector2.Zero, 200, Color.Green);
        using var pixels = Picture();
        Assert.Equal(SKColors.Lime, pixels.GetPixel(54, 96));
        Assert.Contains("nonsense", Assert.Single(game.Errors));
        // Plain turns the markup into ordinary letters, so the same string no longer asks for an
        // icon.
        text.Value = Text.Plain(text.Value);
        Assert.Empty(text.Block.Icons);
    }

    [Fact]
    public void A_group_fades_as_one_picture()
    {
        var window = Box(root, Vector2.Zero, 400, Color.Green);
        window.SceneObject.AddComponent<CanvasGroup>().Alpha = 0.5f;
        var panel = Box(window, Vector2.Zero, 200, Color.Red);
        panel.SceneObject.AddComponent<CanvasGroup>().Alpha = 0.999f;
        Box(root, new(0, 600), 200, Color.Blue);
        using var picture = Picture();

        // Red hides the green first and the result is halved: 255 * 0.5 is about 127 red and no
        // green. Fading each box by itself would let green shine through here.
        var inside = picture.GetPixel(54, 96);
        Assert.InRange(inside.Red, 125, 129);
        Assert.InRange(inside.Green, 0, 2);
        // 16 pixels above the middle are 160 units: outside the panel, which reaches 100, but
        // inside the window, which reaches 200.
        Assert.InRange(picture.GetPixel(54, 80).Green, 126, 129);
        // The box after the group has its full colour, so the fade ended with the group.
        Assert.Equal(SKColors.Blue, picture.GetPixel(54, 36));
    }

    /// The ink of letters reaches beyond the box of their text.
    [Fact]
    public void A_fading_group_keeps_the_ink_of_its_texts()
    {
        Box(root, Vector2.Zero, 2000, Color.White);
        var text = new SceneObject("text", root).AddComponent<Text>();
        (text.Rect.SizeDelta, text.Value) = (new(340, 60), "MMMM");
        (text.FontSize, text.Shrink) = (200, true);
        var group = text.SceneObject.AddComponent<CanvasGroup>();
        using var whole = Picture();
        group.Alpha = 0.99f;
        using var fading = Picture();
        // An alpha of 0.99 changes a channel by at most 255 * 0.01, about 3, so a difference above
        // 8 means that ink was cut off.
        for (var x = 0; x < whole.Width; x++)
            for (var y = 0; y < whole.Height; y++)
                Assert.InRange(fading.GetPixel(x, y).Green - whole.GetPixel(x, y).Green, -8, 8);
    }

    [Fact]
    public void Groups_fade_and_masks_cut_what_is_below_them()
    {
        var window = Box(root, Vector2.Zero, 400, Color.Blue);
        window.SceneObject.AddComponent<Mask>();
        Box(window, new(200, 0), 200, Color.Red);
        var group = Box(root, new(0, 600), 200, Color.White);
        group.SceneObject.AddComponent<CanvasGroup>().Alpha = 0.5f;
        using var picture = Picture();

        // The window covers pixels 34 to 74 across and its red child 64 to 84. Pixel 70 lies in
        // both, while 78 lies in the child only and stays black because the mask cuts it.
        Assert.Equal(SKColors.Blue, picture.GetPixel(54, 96));
        Assert.Equal(SKColors.Red, picture.GetPixel(70, 96));
        Assert.Equal(SKColors.Black, picture.GetPixel(78, 96));
        Assert.InRange(picture.GetPixel(54, 36).Red, 126, 129);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.5f)]
    public void A_dimmer_covers_also_what_a_wide_window_has_to_spare(float alpha)
    {
        var dimmer = Box(root, Vector2.Zero, 10, Color.Red);
        dimmer.Fill();
        dimmer.SceneObject.AddComponent<CanvasGroup>().Alpha = alpha;
        using var picture = Picture(300);
        // At the usual scale the canvas would take the middle 108 of 300 pixels, 96 to 204, so
        // pixel 2 lies well outside it.
        Assert.InRange(picture.GetPixel(2, 2).Red, 255 * alpha - 2, 255 * alpha + 2);
    }

    [Fact]
    public void A_board_canvas_follows_the_camera_and_a_screen_one_does_not()
    {
        new SceneObject("camera") { Transform = { LocalPosition = new(2, 0, 0) } }.AddComponent<Camera>();
        var board = (UIRect)new SceneObject("board", null, isInterface: true).Transform;
        board.LocalScale = new(0.01f);
        board.SceneObject.AddComponent<BoardCanvas>();
        Box(board, new(0, 300), 100, Color.Green);
        Box(root, new(0, -300), 100, Color.Red);
        using var picture = Picture();

        // Ten pixels make one world unit. The board box stands at world (0, 3) and the camera at x
        // = 2, which gives 54 - 20 = 34 and 96 - 30 = 66. The red box ignores the camera and stays
        // at x = 54.
        Assert.Equal(SKColors.Lime, picture.GetPixel(34, 66));
        Assert.Equal(SKColors.Red, picture.GetPixel(54, 126));
    }
}
