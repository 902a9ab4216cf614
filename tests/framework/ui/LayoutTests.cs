/*
 * Checks the helpers of UIUtil that place, size and move interface elements, and the sorting of
 * devices into phones and tablets. The constructor builds a canvas with two boxes: a reference of
 * 300 by 200 at (50, -20) and a target of 100 by 40, which the tests move. Moves register their
 * tweens in a shared list and are checked by running the game for a part of their time and then
 * past their end.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;

namespace Lavafall.Framework.Tests.Interface;

/// Places, sizes and moves of interface elements by code.
public sealed class LayoutTests : IDisposable
{
    static readonly Vector2 canvasSize = new(1080, 1920);
    readonly TestGame game = TestGame.OnGameContent();
    readonly UIRect canvas, reference, target;
    /// <summary>
    /// The moves are handed this list and add their tweens to it, which lets a test stop them
    /// midway.
    /// </summary>
    readonly List<Tween> tweens = [];

    public LayoutTests()
    {
        // An interface object has a UIRect as its transform; the cast relies on that.
        canvas = (UIRect)new SceneObject("canvas", null, isInterface: true).Transform;
        canvas.SceneObject.AddComponent<Canvas>();
        (reference, target) = (Box("reference", 300, 200), Box("target", 100, 40));
        UIUtil.SetLocalPosition(reference, 50, -20);
    }

    public void Dispose() => game.EndCleanly();

    UIRect Box(string name, float width, float height)
    {
        var rect = (UIRect)new SceneObject(name, canvas).Transform;
        rect.SizeDelta = new(width, height);
        return rect;
    }

    Vector2 Place => target.LocalPosition.XY();

    /// <summary>
    /// The expected numbers follow from the two boxes. Touching on the right is 50 + 150 + 50 =
    /// 250, and inside it is 50 + 150 - 50 = 150. Towards a side puts the target's centre on the
    /// edge, 50 - 150 = -100. By offsets, the first pair counts in target sizes and the second in
    /// reference sizes: 50 + 100 = 150 and -20 + 200 = 180.
    /// </summary>
    public static TheoryData<string, Action<UIRect, UIRect>, float, float> Places => new()
    {
        { "right, touching", (target, reference) => UIUtil.SetLocalPositionToRightOf(target, reference, 0.5f), 250, -20 },
        { "right, inside", (target, reference) => UIUtil.SetLocalPositionToRightInOf(target, reference, 0.5f), 150, -20 },
        { "left, inside, own height", (target, reference) => UIUtil.SetLocalPositionToLeftInOf(target, reference, 0.5f, true), -50, 7 },
        { "top", (target, reference) => UIUtil.SetLocalPositionToTopOf(target, reference, 0.5f), 50, 100 },
        { "above the bottom", (target, reference) => UIUtil.SetLocalPositionAboveBottomOf(target, reference, 0.5f), 50, -100 },
        { "towards a side", (target, reference) => UIUtil.SetLocalPositionInsideOf(target, reference, Direction.Left, 0.5f), -100, -20 },
        { "by offsets", (target, reference) =>
            UIUtil.SetLocalPositionOfRectToAnotherRect(target, reference, new(1, 0), new(0, 1)), 150, 180 },
    };

    [Theory]
    [MemberData(nameof(Places))]
    public void Elements_are_placed_by_others(string where, Action<UIRect, UIRect> put, float x, float y)
    {
        // The starting height of 7 is unlike any computed one, so the row that keeps its own
        // height can be told apart.
        UIUtil.SetLocalPosition(target, 0, 7);
        put(target, reference);
        Assert.True(new Vector2(x, y) == Place, $"{where}: {Place}");
    }

    [Fact]
    public void Pictures_keep_their_shape()
    {
        var image = target.SceneObject.AddComponent<Image>();
        var wide = Content.Make("ribbon", canvas).GetComponent<Image>()!.Sprite!;
        image.Sprite = wide;
        var ratio = wide.Size.X / wide.Size.Y;
        // X is the side that is worked out: the 100 is the height, and the width becomes 100 times
        // the ratio. The Y form below takes 100 as the width.
        UIUtil.SetSizeKeepRatioX(image, 100);
        Assert.Equal(100 * ratio, target.SizeDelta.X, 0.01f);
        UIUtil.SetSizeKeepRatioY(target, 100);
        Assert.Equal(100 / ratio, target.SizeDelta.Y, 0.01f);
        UIUtil.SetSize(image, 300, 300);
        UIUtil.SetMinSpriteRatioForImage(image, wide);
        // The width of 300 stays and the height shrinks to fit the sprite's shape.
        Assert.Equal(new Vector2(300, 300 / ratio), target.SizeDelta);
    }

    [Fact]
    public void What_has_slid_out_stands_in_its_place_again_switched_off()
    {
        UIUtil.SetLocalPosition(target, 10, 20);
        var task = UIUtil.SlideOutVertical(target, tweens, canvasSize, 0.5f, Direction.Down, isDisableTargetOnCompleted: true);
        game.Run(0.4f);
        // The way down is one canvas height, from 20 to -1900, and after 0.4 of 0.5 s more than
        // half of it is done.
        Assert.InRange(Place.Y, -1900, -1000);
        game.Run(0.2f);
        Assert.Equal((new Vector2(10, 20), false, true), (Place, target.SceneObject.ActiveSelf, task.IsCompleted));

        UIUtil.SlideHorizontal(target, tweens, canvasSize, 0.5f, Direction.Right);
        // Sliding in switches the target on and puts it one canvas width aside at once, 10 + 1080
        // = 1090, before any frame has run.
        Assert.Equal((new Vector2(1090, 20), true), (Place, target.SceneObject.ActiveSelf));
        game.Run(0.6f);
        Assert.Equal(new Vector2(10, 20), Place);
    }

    [Fact]
    public void A_stopped_move_makes_no_calls()
    {
        var task = UIUtil.ScaleDown(target, tweens, 0.5f, () => Assert.Fail("It was stopped."));
        game.Run(0.2f);
        foreach (var tween in tweens) tween.Stop();
        game.Run(1);
        // A stopped move leaves its task open for good, so code that waits for it does not go on.
        Assert.Equal((true, false), (target.SceneObject.ActiveSelf, task.IsCompleted));
    }

    /// <summary>
    /// The first screen has a diagonal of about 2203 pixels, or 7.3 inches at 300 dpi. The second
    /// differs only in not being mobile. The third measures some 26 inches but is too narrow, at
    /// 2.2 to 1 against 1.8 to 1.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 300, true, ENUM_Device_Type.Tablet)]
    [InlineData(1080, 1920, 300, false, ENUM_Device_Type.Phone)]
    [InlineData(1080, 2400, 100, true, ENUM_Device_Type.Phone)]
    public void Tablets_are_large_broad_and_mobile(int width, int height, float dpi, bool mobile,
        ENUM_Device_Type type) =>
        Assert.Equal(type, DeviceTypeChecker.Classify(width, height, dpi, mobile));
}
