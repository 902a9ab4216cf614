using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// Grants what the last run of the game, or a restored backup, still owes the player. It belongs into the scene that is
/// always there.
public class OwedRewardsAtStart : GameComponent
{
    [Designer] OwedRewards owedRewards;

    protected override void WhenCreated()
    {
        owedRewards.GrantAll();
        Data.OnRestoreEvent += owedRewards.GrantAll;
    }

    protected override void WhenDestroyed() => Data.OnRestoreEvent -= owedRewards.GrantAll;
}
