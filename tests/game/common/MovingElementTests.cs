/*
 * Checks interface elements that slide out and back, turn or pulse. A test sets the movement off
 * directly or by a channel, runs the game for a while and compares the place. The place after
 * coming back must be exactly the one before, so an element has to remember its home.
 */
namespace Lavafall.Game.Tests;

/// Elements that move by themselves, or when a channel says so.
public sealed class MovingElementTests : IDisposable
{
    readonly TestGame game = new(scene: "loading");

    public void Dispose() => game.Dispose();

    /// The channels may be raised before the element has found its place.
    [Fact]
    public void An_element_leaves_over_the_nearer_edge_and_comes_back()
    {
        var hud = Content.Make("gameplay_hud").Transform.Find("top")!;
        var place = hud.LocalPosition.XY();
        var slide = hud.GetComponent<UIElementShowHideTransition>()!;
        slide.Hide();
        game.Driver.Run(0.3f);
        // Part of the way through, it is already over 300 above its place but still active; it is
        // switched off only once it has left.
        Assert.True(hud.LocalPosition.Y > place.Y + 300);
        game.Driver.Run(0.4f);
        Assert.False(hud.SceneObject.ActiveSelf);
        slide.Show();
        // A second call just after the first must not take the place it is sliding from for its
        // home.
        slide.Show();
        game.Driver.Run(0.6f);
        Assert.Equal((place, true), (hud.LocalPosition.XY(), hud.SceneObject.ActiveSelf));
    }

    [Fact]
    public void Elements_move_by_themselves_and_make_way_for_a_victory()
    {
        game.Driver.Game.AsGame(() => game.Driver.Game.Scenes.Load("samples/interface_effects"));
        game.Driver.Run(15);
        Assert.Equal(270, game.Driver.Find("rays").Transform.EulerAngles.Z, 3f);             // three quarters of a turn
        Assert.InRange(game.Driver.Find("gift").Transform.LocalScale.X, 1, 1.12f);

        var play = (UIRect)game.Driver.Find("play").Transform;
        TestGame.Raise("hide_gameplay_ui");
        game.Driver.Run(0.6f);
        Assert.Equal(new Vector2(0, -200), play.AnchoredPosition);
        TestGame.Raise("show_gameplay_ui");
        game.Driver.Run(0.6f);
        Assert.Equal(new Vector2(0, 260), play.AnchoredPosition);
    }
}
