/*
 * Watches the king walk into his level on sample pages, each time in a game of its own. Listeners
 * count the start and the end of the way in, and the lock is_level_transition is compared with
 * them while he walks and after he stops. With a poster he has to wait until it is hidden.
 */
namespace Lavafall.Game.Tests.Characters;

public sealed class KingEntryTests
{
    [Theory]
    [InlineData("king_enters", true, -2.4f)]
    [InlineData("king_enters", false, -2.4f)]
    [InlineData("doors", true, -1)]
    [InlineData("doors", false, -1)]
    public void He_walks_in_once_when_nothing_is_in_the_way(string page, bool hasPoster, float place)
    {
        using var game = new TestGame(scene: "samples/" + page);
        var (starts, ends) = (0, 0);
        // Both listeners are added before the first frame, so that a start dispatched in it would
        // be counted.
        EventDispatcher.AddListener(EventDispatcherName.OnStartTransitionLevel, () => starts++);
        EventDispatcher.AddListener(EventDispatcherName.OnFinishTransitionLevel, () => ends++);
        var king = game.Driver.Find<KingCharacter>();
        var isEntering = Content.Asset<BoolVariable>("is_level_transition");

        game.Driver.RunFrame();
        if (hasPoster)
        {
            EventDispatcher.Dispatch(EventDispatcherName.OnShowWantedPopup);
            game.Driver.Run(1);
            // After a whole second under the poster he must still stand, with no start told.
            Assert.Equal((ECharacterState.IDLE, 0), (king.State, starts));
            EventDispatcher.Dispatch(EventDispatcherName.OnHideWantedPopup);
        }
        game.Driver.RunUntil(() => king.State == ECharacterState.MOVE, "he walks");
        Assert.Equal((ECharacterState.MOVE, 1, 0, true), (king.State, starts, ends, isEntering.Value));
        game.Driver.Run(3);
        // Start and end are told once each, and the lock is off again when he stands.
        Assert.Equal((ECharacterState.IDLE, 1, 1, false), (king.State, starts, ends, isEntering.Value));
        Assert.Equal(place, king.Position.X, 0.01f);
    }
}
