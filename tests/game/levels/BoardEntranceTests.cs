using Lavafall.Engine;

namespace Lavafall.Game.Tests.Levels;

public sealed class BoardEntranceTests
{
    /// Also when the machine stumbles while the board builds itself up.
    [Theory, InlineData(0), InlineData(0.4f)]
    public void EveryPieceGrowsToItsFullSize(float hitch)
    {
        using var game = new TestGame(scene: "samples/board_entrance");
        var player = game.Driver;
        player.Run(0.3f);
        Assert.Empty(player.Game.Scenes.FindAll<Pin>());
        player.Run(0.35f);
        player.Game.Frame(hitch);
        player.Run(1.5f);

        var pins = player.Game.Scenes.FindAll<Pin>();
        Assert.Equal(2, pins.Count);
        Assert.All(pins, pin => Assert.Equal(Vector3.One, Vector3.Abs(pin.Transform.LocalScale)));
        var coins = player.Game.Scenes.FindAll<Ball>();
        Assert.Equal(20, coins.Count);
        Assert.All(coins, coin => Assert.InRange(coin.Transform.Position.Y, 1, 4.8f));
    }
}
