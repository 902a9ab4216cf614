/*
 * Sends projectiles, coins and the king through portals and magic gates, and lets the king win at
 * an exit door. Two tests play the portal themselves: they call PrepareTeleport, run longer than
 * its time, and only then call FinishTeleport with the way out. The others put the real pieces on
 * the stage and let the running game do the rest.
 */
using Lavafall.Game.Tests.Characters;

namespace Lavafall.Game.Tests;

public sealed class PassageTests : KingStage
{
    [Theory]
    [InlineData(ETypePortalDirection.Up, 90, 0, 6)]
    [InlineData(ETypePortalDirection.Down, 270, 0, -6)]
    [InlineData(ETypePortalDirection.Left, 180, -6, 0)]
    [InlineData(ETypePortalDirection.Right, 0, 6, 0)]
    public void A_projectile_leaves_the_way_the_portal_faces(ETypePortalDirection way, float turn, float x, float y)
    {
        var shot = Put("king_hammer", new(5, 5));
        var traveller = shot.AddComponent<PortalTeleportablity>();
        var body = shot.GetComponent<RigidBody>()!;
        // The speed on leaving is 6, not the length of (6, 2), which is about 6.3: the 2 is lost,
        // and the 6 is turned to where the portal faces.
        body.Velocity = new(6, 2);
        traveller.PrepareTeleport(ETypeTeleport.Portal, 0.1f);
        // Longer than the 0.1 given above, so the shrinking is over. It ends at a hundredth of the
        // size, not at zero.
        Run(0.2f);
        Assert.Equal(0.01f, shot.Transform.LocalScale.X, 0.001f);
        traveller.FinishTeleport(ETypeTeleport.Portal, 0.1f, way);
        Assert.Equal((turn, x, y), (MathF.Round(shot.Transform.Turn), body.Velocity.X, body.Velocity.Y));
        Run(0.2f);
        Assert.Equal(1, shot.Transform.LocalScale.X, 0.001f);
    }

    /// In at one, out at the other, and neither back nor on.
    [Fact]
    public void A_coin_falls_through_a_pair_of_portals_once()
    {
        var pair = Put("portals", new(10, 0)).Transform;
        pair.Children[0].LocalPosition = new(0, 3, 0);
        pair.Children[1].LocalPosition = new(4, 3, 0);
        Run(0.1f);
        var coin = Put("coin", new(10, 5));
        coin.AddComponent<PortalTeleportablity>();
        Run(2);
        // The pair stands at x = 10 and its second portal 4 further on, hence 14. A coin that went
        // back would be at 10 again.
        Assert.Equal(14, coin.Transform.Position.X, 0.5f);
        Assert.Equal(0.2f, coin.Transform.Position.Y, 0.1f);
    }

    [Fact]
    public void The_king_comes_out_below_a_portal_at_the_ceiling()
    {
        const float Ceiling = 6, HeightOfKing = 2.8f;
        TestGame.Build(new(0, Ceiling + 0.5f), new(10, 1));
        King.Transform.Position = new(0, Ceiling - 0.5f, 0);
        var traveller = King.GetComponent<PortalTeleportablity>()!;
        traveller.PrepareTeleport(ETypeTeleport.Portal, 0.1f);
        Run(0.2f);
        traveller.FinishTeleport(ETypeTeleport.Portal, 0.1f, ETypePortalDirection.Down);
        Run(0.12f);
        // The ceiling's underside is at 6, so he may be at 3.2 at most, or his head would be in
        // the stone. The lower bound makes sure that he is still falling.
        Assert.InRange(King.Position.Y, 1, Ceiling - HeightOfKing);
    }

    [Fact]
    public void The_king_stays_where_a_magic_gate_has_brought_him()
    {
        var pair = Put("magic_gates", default).Transform;
        pair.Children[0].LocalPosition = new(2, 0, 0);
        pair.Children[1].LocalPosition = new(12, 0, 0);
        Run(0.1f);
        King.Transform.Position = new(2, 0, 0);
        Run(0.3f);
        Assert.True(King.IsTeleporting);
        // Long enough for the second gate to send him back to 2 if his arrival there counted as
        // stepping in.
        Run(4);
        Assert.Equal(12, King.Transform.Position.X, 0.1f);
        Assert.False(King.IsTeleporting);
    }

    [Theory]
    [InlineData("exit_door")]
    [InlineData("festive_exit_door")]
    public void Who_reaches_the_exit_has_won_once_a_second_later(string door)
    {
        Put(door, default);
        Run(0.9f);
        Assert.Equal(0, Wins);
        Run(2);
        Assert.Equal(1, Wins);
    }
}
