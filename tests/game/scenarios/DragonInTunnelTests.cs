namespace Lavafall.Game.Tests.Scenarios;

public sealed class DragonInTunnelTests
{
    /// Also when it has only fallen before his chin, and not when he is far away.
    [Theory]
    [InlineData(1.2f, true)]
    [InlineData(4, false)]
    public void A_bomb_that_goes_off_on_the_floor_hurts_the_head_beside_it(float ahead, bool isHurt)
    {
        using var game = new TestGame(scene: "stage");
        TestGame.Build(new(0, -0.5f), new(40, 1));
        var dragon = TestGame.Put("dragon_head", new(0, 0)).GetComponent<HeadDragonCharacter>()!;
        dragon.StopOnWinLose();
        TestGame.Put("head_bomb", new(ahead, 0.5f));
        game.Driver.Run(2);
        Assert.Equal(isHurt, dragon.Transform.Find("bar/life")!.GetComponent<Image>()!.FillAmount < 1);
    }
}
