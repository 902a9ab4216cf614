/*
 * Pushes one popup onto a bare container and closes it again, with the game's real content loaded
 * by TestGame. The field initializer starts that game before the constructor builds the scene
 * objects, and Dispose ends it after the test.
 */
using Lavafall.Engine;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Framework.Tests;

/// Popups pushed and popped on the game's own container template and transitions.
public sealed class PopupContainerTests : IDisposable
{
    readonly TestGame game = TestGame.OnGameContent();
    readonly PopupContainer container;

    public PopupContainerTests()
    {
        var canvas = new SceneObject("canvas", isInterface: true);
        canvas.AddComponent<Canvas>();
        container = new SceneObject("popups", canvas.Transform).AddComponent<PopupContainer>();
        ((UIRect)container.Transform).Fill();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void APopupComesAndGoes()
    {
        var push = container.Push("screens/widgets/panel", true);
        game.Run(1);
        Assert.True(push.IsTerminated);
        Assert.Empty(game.Errors);
        // No id was passed to Push, so the container's own list supplies it.
        var popup = container.Popups[container.OrderedPopupIds[0]];
        PopupHelper.Close(popup.Transform);
        game.Run(1);
        Assert.Empty(container.OrderedPopupIds);
        // The variable still holds its reference; == counts a destroyed component as null, which
        // Assert.Null would not.
        Assert.True(popup == null);
        Assert.Empty(game.Errors);
    }
}
