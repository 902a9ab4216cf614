namespace Orvane.SceneFlow;

/// Grants what the last run of the game, or a restored backup, still owes the player. It belongs into the scene that is
/// always there.
public class OwedRewardsAtStart : GameComponent
{
    [Designer] OwedRewards owedRewards;

    protected override void OnCreated()
    {
        owedRewards.GrantAll();
        Data.OnRestoreEvent += owedRewards.GrantAll;
    }

    protected override void OnDestroyed() => Data.OnRestoreEvent -= owedRewards.GrantAll;
}
