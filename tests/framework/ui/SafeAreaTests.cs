/*
 * Checks how safe and unsafe areas turn a screen's free rectangle into anchors, which are
 * fractions of the screen size. Most checks call UpdateRect with explicit sizes and need no
 * frames; the last one changes Screen.SafeArea and lets the game run, to see who follows.
 */
using Lavafall.Engine;
using Orvane.UI;

namespace Lavafall.Framework.Tests.Interface;

public class SafeAreaTests
{
    /// <summary>
    /// On a screen 2400 high this leaves 63 free below and 87 above: 63 / 2400 = 0.02625 and (63 +
    /// 2250) / 2400 = 0.96375.
    /// </summary>
    static readonly Rect notched = new(0, 63, 1080, 2250);

    static (Vector2 Min, Vector2 Max) Anchors(Component element) =>
        (((UIRect)element.Transform).AnchorMin, ((UIRect)element.Transform).AnchorMax);

    static T Make<T>() where T : Component, new() =>
        new SceneObject("area", null, isInterface: true).AddComponent<T>();

    [Theory]
    [InlineData(EPadding.All, 0.02625f, 0.96375f)]
    [InlineData(EPadding.Top, 0, 0.96375f)]
    [InlineData(EPadding.Bottom | EPadding.Left, 0.02625f, 1)]
    public void Content_keeps_clear_of_the_chosen_sides(EPadding padding, float bottom, float top)
    {
        using var game = new TestGame();
        var area = Make<SafeAreaComponent>();
        area.Padding = padding;
        area.UpdateRect(notched, 1080, 2400);
        var (min, max) = Anchors(area);
        Assert.Equal((0f, 1f), (min.X, max.X));
        // A side that was not chosen keeps its outer anchor, 0 at the bottom or 1 at the top.
        Assert.Equal((bottom, top), (min.Y, max.Y));

        area.UpdateRect(new(0, 0, 1080, 2400.0001f), 1080, 2400);
        Assert.Equal((Vector2.Zero, Vector2.One), Anchors(area));
    }

    [Fact]
    public void A_strip_fills_what_is_left_and_vanishes_on_a_whole_screen()
    {
        using var game = new TestGame();
        var strip = Make<UnsafeAreaComponent>();
        strip.UpdateRect(notched, 1080, 2400);
        Assert.Equal((new Vector2(0, 0.96375f), Vector2.One), Anchors(strip));
        strip.UpdateRect(new(0, 0, 1080, 2400), 1080, 2400);
        // With nothing left to cover, both anchors meet in one point, so the strip has no extent
        // of its own.
        Assert.Equal((new Vector2(0.5f), new Vector2(0.5f)), Anchors(strip));
        strip.Position = (EPosition)7;
        Assert.Throws<ArgumentOutOfRangeException>(() => strip.UpdateRect(notched, 1080, 2400));
    }

    [Fact]
    public void Only_an_updater_follows_the_turned_screen()
    {
        using var game = new TestGame();
        var (still, following) = (Make<SafeAreaComponent>(), Make<SafeAreaComponent>());
        following.SceneObject.AddComponent<RuntimeSafeAreaUpdater>();
        // Both components settle on the old area first, so a difference afterwards comes from the
        // updater alone.
        game.Frames(2);
        Screen.SafeArea = new(0, 0, 1080, 960);
        game.Frames(1);
        Assert.Equal((1f, 0.5f), (Anchors(still).Max.Y, Anchors(following).Max.Y));
    }
}
