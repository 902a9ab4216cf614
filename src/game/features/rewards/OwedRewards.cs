namespace Orvane.SceneFlow;

/// What the player has paid for or earned already, but sees arrive only when a wheel has stopped or a lid has opened.
/// It is on the disk from the moment of the payment, so that it arrives exactly once, whatever happens to the program.
public class OwedRewards : DataAsset
{
    const string Key = "owed_rewards";

    /// Without what a damaged file has left empty: nobody behind it shall wait for that.
    static List<OwedReward> Owed => (Data.Load<List<OwedReward?>>(Key) ?? []).FindAll(one => one != null)!;

    /// Call it right after the payment, in the same step: both get to the disk together.
    public void Owe(params ReadOnlySpan<OwedReward> rewards) =>
        Data.Save(Key, (List<OwedReward>)[.. Owed, .. rewards]);

    /// The player has earned another one in its place, such as more coins for an ad.
    public void Exchange(OwedReward reward, OwedReward other)
    {
        var owed = Owed;
        if (!owed.Remove(reward)) return;
        Data.Save(Key, owed);
        Owe(other);
    }

    /// At the moment at which the player sees it. False when it has been granted already.
    public bool Grant(OwedReward reward)
    {
        var owed = Owed;
        if (!owed.Remove(reward)) return false;
        Data.Save(Key, owed);
        reward.Give();
        return true;
    }

    /// What nobody will show any more.
    public void GrantAll()
    {
        foreach (var reward in Owed) Grant(reward);
    }
}

/// `Reason` and `Placement` are for the statistics.
public record OwedReward(ETypeResource Kind, int Amount, string Reason, string Placement)
{
    internal void Give() => Kind.Give(Amount, Reason, Placement);
}
