/*
 * Puts one figure and one thing on a board, calls the trigger of a body part directly and reads
 * from the animation how the figure died. The table holds, for each thing, what happens to ogre,
 * king and explorer, with the body's result before the head's. All six meetings share a board, so
 * Touch clears away both parties before it returns.
 */
namespace Lavafall.Game.Tests;

/// How somebody dies when a thing touches his body, and when it touches his head.
public sealed class TouchTests
{
    /// <summary>
    /// Stands in the table for a figure that has survived the touch.
    /// </summary>
    const string Lives = "-";

    [Theory]
    [InlineData("lava", "die-fire die-fire", "- -", "die-fire -")]
    [InlineData("ice", "freeze freeze", "- -", "- -")]
    [InlineData("gas", "die-attack -", "die-attack -", "die-rock -")]
    [InlineData("rock_piece", "- -", "- die-attack", "- -")]
    [InlineData("stone", "- die-rock", "- die-rock", "- die-rock")]
    [InlineData("chest", "- die-rock", "- -", "- -")]
    [InlineData("coin", "- -", "- -", "- -")]
    [InlineData("archers_arrow", "die-attack die-attack", "die-attack -", "- -")]
    [InlineData("acid_bottle", "die-attack die-attack", "die-attack -", "drown -")]
    [InlineData("strong_acid_bottle", "die-attack die-attack", "die-attack -", "drown -")]
    [InlineData("clowns_blade", "die-attack die-attack", "die-attack -", "die-attack -")]
    [InlineData("saw", "die-attack die-attack", "die-attack -", "die-rock -")]
    [InlineData("mirror", "- -", "- -", "- -")]
    public void Touches_kill_by_their_kind(string thing, string ogre, string king, string explorer)
    {
        using var board = new TestBoard();
        Assert.Equal((ogre, king, explorer), (Meet("ogre"), Meet("king"), Meet("explorer")));

        // Body and head get a new figure and a new thing, so a death by the first touch can't
        // colour the second.
        string Meet(string who) => $"{Touch(board, who, "body", thing)} {Touch(board, who, "head", thing)}";
    }

    static string Touch(TestBoard board, string who, string part, string touching)
    {
        var figure = board.Put<Figure>(who, 0, 5);
        TestGame.Raise("start_level");
        // The thing is put 30 away from the figure, so that the call below is the sole contact
        // between them.
        var thing = board.Put(touching, 30, 5);
        board.Driver.RunFrame();
        // Gives the thing the speed of something that falls, after the frame has run and just
        // before the touch, so that neither gravity nor a landing has changed it.
        foreach (var body in thing.GetComponentsInChildren<RigidBody>()) body.Velocity = new(0, -5);
        figure.Transform.Find(part)!.GetComponent<CollisionComponent>()!.actionTriggerEnter!(thing);
        // The name of the animation tells the kind of death, as IsDead alone would not tell fire
        // from a stone.
        var shown = figure.IsDead ? figure.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.AnimationName : Lives;
        // Both go at once and not at the end of the frame, or they would still be there in the
        // next meeting.
        figure.SceneObject.DestroyNow();
        thing.DestroyNow();
        return shown;
    }
}
