/*
 * Checks what the princess does to the level when she dies, becomes a frog, sees the king die or
 * is freed. The constructor puts her on the stage, a test sets one event off and runs on, and then
 * the number of losses is compared together with the reason in the shared variable
 * type_lose_level.
 */
using Death = Orvane.SceneFlow.ECharacterDieReason;

namespace Lavafall.Game.Tests.Characters;

public sealed class PrincessTests : EnemyStage
{
    readonly Princess princess;

    public PrincessTests() => princess = Meet<Princess>("princess", 8);

    [Fact]
    public void Her_death_loses_the_level()
    {
        princess.TakeDameFromAttack(Death.Kill, princess.SceneObject);
        Assert.Equal(0, Losses);
        Run(1.5f);
        Assert.Equal((1, "princess_die"), (Losses, Reason.Value));
    }

    [Fact]
    public void A_frog_loses_it_at_once()
    {
        princess.GetComponent<FrogTransformability>()!.TransformToFrog(princess.SceneObject);
        // No frame runs between the transformation and this, so the reason must not depend on
        // anything she would do later.
        princess.SceneObject.SetActive(false);
        Channel("lose_level").Raise();                  // by somebody else; she is gone
        Run(1.5f);
        Assert.Equal((1, "princess_die"), (Losses, Reason.Value));
    }

    [Fact]
    public void She_despairs_over_the_kings_death_but_takes_no_blame()
    {
        King.Lose(Death.Stun);
        Run(1.5f);
        Assert.Equal((1, "player_die", ECharacterState.LOSE), (Losses, Reason.Value, princess.State));
    }

    [Fact]
    public void The_king_frees_her_once()
    {
        princess.RescuedByKing(King.SceneObject);
        Run(0.5f);
        Assert.False(princess.Transform.Find("bonds")!.SceneObject.ActiveSelf);
        Assert.Equal(("cheer", false), (Shown(princess), princess.IsRight));
    }

    static StringVariable Reason => Content.Asset<StringVariable>("type_lose_level");
}
