namespace Orvane.SceneFlow;

/// Holds what a screen owes the player until it has shown it. A screen that is switched off earlier pays unseen.
public class ScreenDebt : GameComponent
{
    [Designer] OwedRewards owedRewards;
    [Designer] ScriptableEventNoParam seenAgainEvent;

    OwedReward[] owed = [];

    /// Right after the payment, in the same step.
    public void Owe(params OwedReward[] rewards)
    {
        owed = rewards;
        owedRewards.Owe(rewards);
    }

    /// False when nothing was owed any more.
    public bool Pay()
    {
        var paid = false;
        foreach (var reward in owed) paid |= owedRewards.Grant(reward);
        owed = [];
        return paid;
    }

    protected override void OnDisabled()
    {
        if (Pay()) seenAgainEvent.Alive()?.Raise();
    }
}
