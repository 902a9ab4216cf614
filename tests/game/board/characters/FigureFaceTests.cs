/*
 * Checks what a figure's looks tell: the face drawn for an animation or for a danger near by, and
 * whether the dead are still drawn. The tests set an animation or put lava, walls and enemies
 * beside a figure, run briefly so that the face can follow, and read the worn drawing's name
 * through Face.
 */
namespace Lavafall.Game.Tests.Characters;

public sealed class FigureFaceTests : EnemyStage
{
    [Theory]
    [InlineData("idle", "king"), InlineData("win", "king-happy"), InlineData("die-rock", "king-hurt")]
    [InlineData("die-fire", "king-singed"), InlineData("scare", "king-afraid")]
    public void The_face_tells_what_he_does(string animation, string face)
    {
        King.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.AnimationName = animation;
        Run(0.05f);
        Assert.Equal(face, Face(King.SceneObject));
    }

    /// Lava beside a figure frightens it, unless there is a wall between them.
    [Theory]
    [InlineData(false, "ogre-afraid"), InlineData(true, "ogre")]
    public void Near_lava_he_is_afraid(bool isWalled, string face)
    {
        var ogre = Meet<Character>("ogre", -15);
        if (isWalled) TestGame.Build(new(-13, 2), new(0.5f, 5));
        var lava = Put("lava", new(-12, 2));
        // Held in place, or it would fall and flow, and the distance to him would change.
        lava.GetComponent<RigidBody>()!.Type = BodyType.Static;
        Run(0.3f);
        Assert.Equal(face, Face(ogre.SceneObject));
        // The fear must pass with its cause, so the plain face has to come back.
        lava.Destroy();
        Run(0.3f);
        Assert.Equal("ogre", Face(ogre.SceneObject));
    }

    [Theory]
    [InlineData(false, "king-afraid"), InlineData(true, "king")]
    public void An_enemy_with_nothing_between_frightens_the_king(bool isWalled, string face)
    {
        if (isWalled) TestGame.Build(new(2, 2), new(0.5f, 5));
        Meet<Character>("ogre", 4.5f);
        Run(0.3f);
        Assert.Equal(face, Face(King.SceneObject));
    }

    /// A block of ice stays on the board.
    [Theory]
    [InlineData(ECharacterDieReason.Fire, false), InlineData(ECharacterDieReason.Stun, false)]
    [InlineData(ECharacterDieReason.Freeze, true)]
    public void Dead_enemies_vanish(ECharacterDieReason death, bool stays)
    {
        var ogre = Meet<Character>("ogre", -15);
        ogre.Lose(death);
        Run(1);
        // After one second he is still drawn, so the death can be seen. After three only the
        // frozen one is.
        Assert.True(Look().Enabled);
        Run(2);
        Assert.Equal(stays, Look().Enabled);

        SkeletalAnimation Look() => ogre.SceneObject.GetComponentInChildren<SkeletalAnimation>()!;
    }

    /// The drawing from which the face is; with some it is all of the head.
    static string Face(SceneObject figure)
    {
        var body = figure.GetComponentInChildren<SkeletalAnimation>()!.GetSkeleton();
        // FindSlot gives a negative number if there is no such slot, and the head is taken
        // instead.
        var face = body.Data.FindSlot("face");
        // Takes the part after the first slash, so a name of the form "part/ogre-afraid" gives
        // "ogre-afraid". A name without a slash would throw.
        return body.Worn(face < 0 ? body.Data.FindSlot("head") : face)!.Name.Split('/')[1];
    }
}
