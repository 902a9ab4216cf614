/*
 * Tests what may kill the king, how his death is told and what he looks like afterwards, on the
 * stage of KingStage. Some tests call Lose or Die directly, others raise the level's events or let
 * lava and coins do their work. Wins and Losses count the events and not his state, so a test can
 * tell a death that was announced from one that wasn't. The order of win, settling and death
 * decides the outcome in several of them.
 */
using Death = Orvane.SceneFlow.ECharacterDieReason;

namespace Lavafall.Game.Tests.Characters;

public sealed class KingDeathTests : KingStage
{
    /// <summary>
    /// Bomb and laser are both shown as fire. In the first row a second death that took over would
    /// therefore appear as something other than Fire.
    /// </summary>
    [Theory]
    [InlineData(Death.Bomb, Death.Freeze, Death.Fire)]              // the first one decides
    [InlineData(Death.Laser, Death.Bomb, Death.Fire)]
    [InlineData(Death.Normal, Death.Stun, Death.Normal)]
    public void The_first_death_counts(Death first, Death second, Death shown)
    {
        King.Lose(first);
        King.Lose(second);
        Run(0.1f);
        // Losses must be 1 although Lose was called twice.
        Assert.Equal((ECharacterState.LOSE, shown, 1), (King.State, King.LoseType, Losses));
        Assert.Equal("player_die", Content.Asset<StringVariable>("type_lose_level").Value);
    }

    [Fact]
    public void A_death_zone_tells_of_the_loss_itself()
    {
        King.Die(Death.DeathZone);
        // Die puts him in LOSE without raising lose_level, unlike Lose, which raises it in the
        // test above.
        Assert.Equal((ECharacterState.LOSE, 0), (King.State, Losses));
    }

    [Fact]
    public void He_dies_with_the_level_but_tells_nobody()
    {
        Channel("lose_level").Raise();
        // The one loss is the event raised here. Had he answered with his own, the count would be
        // 2.
        Assert.Equal((ECharacterState.LOSE, Death.Normal, 1), (King.State, King.LoseType, Losses));
    }

    [Fact]
    public void He_burns_on_the_pin_that_he_stands_on()
    {
        Put("pin", new(0, 3));
        // He is let go a little above the pin and gets half a second to land on it.
        King.Transform.Position = new(0, 3.3f, 0);
        Run(0.5f);
        var height = King.Transform.Position.Y;
        // A king who missed the pin would lie on the floor at a steady height, and the last check
        // would pass for the wrong reason.
        Assert.True(height > 3, $"He stands at {height}.");
        King.Lose(ECharacterDieReason.Fire, ELossReason.Flames);
        Run(1);
        Assert.Equal(height, King.Transform.Position.Y, 0.1f);
    }

    /// A pin beside his head would push him away from it, and his boots out of the room.
    [Fact]
    public void Who_burns_in_a_narrow_pit_is_seen_between_its_walls()
    {
        // The two walls end at -0.6 and 0.6, which leaves a pit 1.2 wide and 1.4 deep.
        TestGame.Build(new(-2.6f, 0.7f), new(4, 1.4f));
        TestGame.Build(new(2.6f, 0.7f), new(4, 1.4f));
        // This thin block stands for the pin: it covers -0.9 to -0.7 and begins where the left
        // wall ends, at 1.4.
        TestGame.Build(new(-0.8f, 2.4f), new(0.2f, 2));
        King.Transform.Position = new(0, 0.1f, 0);
        King.Lose(Death.Fire, ELossReason.Lava);
        for (var i = 0; i < 10; i++)
        {
            Run(0.1f);
            // The figure is measured and not the king himself, ten times over one second, so that
            // a push to the side in between is noticed too.
            Assert.InRange(King.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.Transform.Position.X, -0.15f, 0.15f);
        }
    }

    [Fact]
    public void A_win_can_be_lost_until_it_is_shown()
    {
        King.CollectCoin();
        King.Lose(Death.Stun);
        // Three seconds give a win that was only put off the time to show itself.
        Run(3);
        Assert.Equal((ECharacterState.LOSE, 0), (King.State, Wins));
    }

    /// The chest stays shut under his hands, and coins on their way to him fall.
    [Fact]
    public void Who_is_struck_at_his_goal_gets_nothing()
    {
        var chest = Put("chest", King.Position.XY() + new System.Numerics.Vector2(0.5f, 0.1f));
        Run(0.3f);
        // He must be busy with the chest before he is struck, or the chest would stay shut anyway.
        Assert.Equal(ECharacterState.COLLECT, King.State);
        var coin = Put("coin", King.Position.XY() + new System.Numerics.Vector2(-3, 3));
        // The coin is sent before the blow, so it is already on its way when its receiver dies.
        CoinFlight.Send(coin.GetComponent<Ball>()!, King, King.Center);
        King.Lose(Death.Kill);
        Run(2);
        Assert.Equal("idle", chest.GetComponentsInChildren<SkeletalAnimation>()[0].AnimationName);
        Assert.InRange(coin.Transform.Position.Y, 0, 1);
        // A coin near the floor and still active has fallen and wasn't collected.
        Assert.True(coin.ActiveInHierarchy);
    }

    [Fact]
    public void Nothing_kills_him_once_the_win_is_certain()
    {
        Channel("win_level").Raise();
        // Raising win_level alone isn't enough: only a settled round makes the win certain, so
        // this must come before Lose.
        Content.Asset<Round>("round").Settle();
        King.Lose(Death.Fire);
        Assert.Equal((ECharacterState.WIN, 0), (King.State, Losses));
    }

    [Fact]
    public void Nothing_kills_him_with_superpower()
    {
        King.HandleOnReceivePowerUpPotion();
        King.Lose(Death.Lightning);
        Channel("king_sets_off").Raise();
        Run(2);
        Assert.Equal((ECharacterState.IDLE, 0), (King.State, Losses));
        // The order to set off was raised after the blow, and he must not have begun looking for a
        // target either.
        Assert.False(King.GetComponent<KingCharacterMovement>()!.IsMoveFindTarget);
    }

    /// A late drop spoils no level: it goes out on him. Only four within 0.3 s are a pour.
    [Theory]
    [InlineData(3, 0, false)]
    [InlineData(4, 0, true)]
    [InlineData(6, 0.2f, false)]
    public void Some_drops_of_lava_burn_him_but_a_pour_kills(int drops, float secondsBetween, bool kills)
    {
        for (var i = 0; i < drops; i++)
        {
            Put("lava", new(0, 2));
            // With 0 between them the drops come all at once. At 0.2 s apart no more than two fall
            // within 0.3 s, so even six are no pour.
            Run(secondsBetween);
        }
        Run(0.5f);
        Assert.Equal(kills, King.State == ECharacterState.LOSE);
    }

    [Fact]
    public void He_reaches_over_rubble_for_the_chest()
    {
        TestGame.Build(new(3.5f, 1), new(0.5f, 2));
        Put("chest", new(2.4f, 0));
        // The pieces are stacked at heights 0.2, 0.6 and 1, between the king and the chest at 2.4.
        for (var i = 0; i < 3; i++) Put("rock_piece", new(1.2f, 0.2f + i * 0.4f));
        Channel("king_sets_off").Raise();
        Run(3);
        Assert.Equal(1, Wins);
    }

    /// The level is lost, but he lives.
    [Fact]
    public void Who_stands_on_a_stone_does_not_sink_into_it_when_the_level_is_lost()
    {
        TestGame.Build(new(0, 0.5f), new(2, 1), "Stone");
        // The stone's top is at 1, so he drops 0.1 onto it and must still be there after the level
        // is lost.
        King.Transform.Position2D = new(0, 1.1f);
        Run(0.3f);
        Channel("lose_level").Raise();
        Run(1);
        Assert.Equal(1, King.Position.Y, 0.1f);
    }

    [Fact]
    public void Who_is_struck_down_on_a_heap_of_pebbles_stays_on_it()
    {
        // The walls leave a pit from -1.1 to 1.1 that keeps the pebbles from rolling apart.
        foreach (var side in (int[])[-1, 1]) TestGame.Build(new(side * 1.6f, 0.8f), new(1, 1.6f));
        // Five columns and six rows: pebble 7, for example, has column 2 and row 1 and starts at
        // (0, 0.7).
        for (var i = 0; i < 30; i++) Put("rock", new(-0.8f + i % 5 * 0.4f, 0.3f + i / 5 * 0.4f));
        King.Transform.Position2D = new(0, 3);
        Run(1);
        var height = King.Position.Y;
        // He must really be standing high on the heap, or staying at his height would prove
        // nothing.
        Assert.True(height > 1, $"He stands at {height}.");
        King.Lose(Death.Kill, Put("ogre", new(6, 0)));
        Run(1);
        // The pebbles may give way under him by about one row, 0.4, but he must not sink through
        // them.
        Assert.Equal(height, King.Position.Y, 0.4f);
    }
}
