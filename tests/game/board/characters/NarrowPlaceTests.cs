/*
 * Puts characters where there is little room and checks where they end up. Where there are walls,
 * a test builds them first, from a centre and a size, then puts somebody down and runs 0.3 seconds
 * before it moves or defeats anyone. The king is measured by his own position, but whoever is
 * defeated by the figure he shows: the transform of his SkeletalAnimation or the Reach of his
 * Limbs.
 */
namespace Lavafall.Game.Tests.Characters;

/// Who comes down on somebody's head, or is pressed flat where there is little room.
public sealed class NarrowPlaceTests : KingStage
{
    [Fact]
    public void The_king_slides_off_a_head()
    {
        var ogre = Put("ogre", new(0, 0.1f));
        Run(0.3f);
        King.Transform.Position = ogre.Transform.Position + new System.Numerics.Vector3(0, 3.2f, 0);
        Run(1.5f);
        Assert.InRange(King.Transform.Position.Y, -0.5f, 1.5f);
    }

    [Fact]
    public void Who_is_pressed_flat_between_two_walls_stays_between_them()
    {
        // Both walls are two wide, so they face each other at -1.1 and 1.1. The bounds of 1.4
        // below let a limb reach 0.3 into one of them.
        TestGame.Build(new(-2.1f, 1.5f), new(2, 3));
        TestGame.Build(new(2.1f, 1.5f), new(2, 3));
        var wolf = Put("werewolf", new(0.2f, 0.1f)).GetComponent<Character>()!;
        Run(0.3f);
        wolf.Lose(ECharacterDieReason.Stun);
        Run(0.8f);
        var (left, right, _) = new Limbs(wolf.SceneObject.GetComponentInChildren<SkeletalAnimation>()!).Reach();
        Assert.InRange(left, -1.4f, right);
        Assert.InRange(right, left, 1.4f);
    }

    /// Neither a wall nor the edge of a pit is a slope to lie on.
    [Theory]
    [InlineData(2.2f, 6, 0.1f), InlineData(-0.1f, 1.3f, 1.4f)]
    public void Who_is_pressed_flat_beside_a_wall_or_a_pit_lies_on_the_floor(float middle, float height, float floor)
    {
        // The first row is a wall whose near side is at 1.2. The second is a block from -1.1 to
        // 0.9 with its top at 1.3, so the doll at 0.4 stands half a unit from the drop.
        TestGame.Build(new(middle, height / 2), new(2, height));
        var doll = Put("cursed_doll", new(0.4f, floor)).GetComponent<Character>()!;
        Run(0.3f);
        doll.Transform.Position2D -= new System.Numerics.Vector2(0, 0.01f);      // a body presses into its floor by a hair
        doll.Lose(ECharacterDieReason.Stun);
        Run(0.8f);
        Assert.Equal(0, doll.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.Transform.LocalEulerAngles.Z, 0.1f);
    }

    [Fact]
    public void Who_has_sunk_down_does_not_leap_aside_when_the_king_walks_past()
    {
        TestGame.Build(new(-2.6f, 1.5f), new(2, 3));
        TestGame.Build(new(2.6f, 1.5f), new(2, 3));
        var ogre = Put("ogre", new(0, 0.1f)).GetComponent<Character>()!;
        var look = ogre.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.Transform;
        King.Transform.Position = new(-0.9f, 0.1f, 0);
        Run(0.3f);
        ogre.Lose(ECharacterDieReason.Kill);
        Run(0.7f);
        var furthest = 0f;
        for (var x = -0.9f; x < 0.9f; x += 0.05f)
        {
            var before = look.Position.X;
            King.Transform.Position = new(x, King.Transform.Position.Y, 0);
            Run(0.02f);
            // The largest single step counts: the figure may give way bit by bit while the king
            // moves by 0.05, but not by more than 0.5 at once.
            furthest = MathF.Max(furthest, MathF.Abs(look.Position.X - before));
        }
        Assert.InRange(furthest, 0, 0.5f);
    }

    /// He hops, and the edge of the ceiling isn't a wall beside him.
    [Fact]
    public void Who_burns_below_the_edge_of_a_ceiling_stays_in_his_cell()
    {
        TestGame.Build(new(-2.55f, 2), new(1, 6));
        TestGame.Build(new(2.65f, 2), new(1, 6));
        // The ceiling begins at 0.4, just right of the ogre at 0. The left wall's face is at
        // -2.05, so the bound of -2.4 lets him reach 0.35 into it.
        TestGame.Build(new(1.3f, 4.05f), new(1.8f, 1));
        var ogre = Put("ogre", new(0, 0.1f)).GetComponent<Character>()!;
        var limbs = new Limbs(ogre.SceneObject.GetComponentInChildren<SkeletalAnimation>()!);
        Run(0.3f);
        ogre.Lose(ECharacterDieReason.Fire);
        var furthest = 0f;
        for (var i = 0; i < 40; i++)
        {
            Run(0.03f);
            furthest = MathF.Min(furthest, limbs.Reach().Left);
        }
        Assert.InRange(furthest, -2.4f, 0);
    }
}
