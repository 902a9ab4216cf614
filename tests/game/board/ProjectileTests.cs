/*
 * Shoots arrows and spells along a line at height 1 and checks after a second what has become of
 * the king, the shot and the level. Shoot puts a projectile on the stage and sets it off through
 * its Bullet; one that is only put there stays harmless. Walls are built before the shot, so that
 * they stand in its way from the start.
 */
using Lavafall.Game.Tests.Characters;

namespace Lavafall.Game.Tests;

/// What is shot at a king who stands at 0, facing right.
public sealed class ProjectileTests : KingStage
{
    [Fact]
    public void An_arrow_sticks_in_the_king_and_breaks_on_a_wall()
    {
        TestGame.Build(new(-5, 1), new(1, 1));
        // Both fly to the left: one from the right into the king, the other from behind him into
        // the wall at -5.
        var (hit, missed) = (Shoot("archers_arrow", 3, -1), Shoot("archers_arrow", -3, -1));
        Run(1);
        Assert.Equal(ECharacterState.LOSE, King.State);
        // The arrow hangs on a part of the king, not on the king himself, so he is two steps up.
        Assert.Same(King.Transform, hit.Transform.Parent!.Parent);
        Assert.Equal((true, false), (hit.ActiveSelf, missed.ActiveSelf));
    }

    /// It flies on for a moment, and the king stands right behind.
    [Theory]
    [InlineData("Ground")]
    [InlineData("Pin")]
    public void An_arrow_that_has_hit_a_wall_or_a_pin_hurts_nobody(string layer)
    {
        // The wall reaches from 0.7 to 0.9, between the shot and the king, and is high enough for
        // a shot at 1.
        TestGame.Build(new(0.8f, 1.5f), new(0.2f, 3), layer);
        Shoot("archers_arrow", 3, -1);
        Run(1);
        Assert.Equal((ECharacterState.IDLE, 0), (King.State, Losses));
    }

    [Fact]
    public void An_arrow_that_nobody_has_shot_hits_nobody()
    {
        var arrow = Put("archers_arrow", new(-5, 1));
        TestGame.Build(new(-5, 1), new(1, 1));
        Run(1);
        Assert.True(arrow.ActiveSelf && arrow.GetComponent<RigidBody>()!.Simulated);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_spell_makes_a_frog_that_faces_as_its_victim_did(bool isRight)
    {
        if (!isRight) King.Flip();
        // The spell comes from the right in both cases, so the frog's side can only follow from
        // the king's.
        Shoot("frog_spell", 3, -1);
        Run(1);
        Assert.Equal((ECharacterState.LOSE, false), (King.State, King.SceneObject.ActiveSelf));
        var frog = Find("crowned_frog(Clone)")!.Transform;
        Assert.Equal(isRight, frog.WorldScale.X > 0);
        Assert.Equal(0, frog.Position.Y, 0.1f);                 // on the floor
    }

    [Fact]
    public void Superpower_protects_from_spells()
    {
        King.HandleOnReceivePowerUpPotion();
        Shoot("frog_spell", 3, -1);
        Run(1);
        Assert.True(King.SceneObject.ActiveSelf);
        Assert.Null(Find("crowned_frog(Clone)"));
    }

    static SceneObject? Find(string name) => Runtime.Current.Scenes.FindObject(name);

    static SceneObject Shoot(string projectile, float x, float way)
    {
        var shot = Put(projectile, new(x, 1));
        shot.GetComponent<Bullet>()!.Shoot(new(way, 0));
        return shot;
    }
}
