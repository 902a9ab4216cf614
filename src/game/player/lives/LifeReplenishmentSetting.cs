/// How many lives a player has and how fast they come back. Both are remote values.
public class LifeReplenishmentSetting : DataAsset
{
    [Designer] StringVariable remoteConfigMaxLife;
    [Designer] StringVariable remoteConfigLifeReplenishInterval;

    public int MaxLife => remoteConfigMaxLife.AtLeast(1);
    public int NumberOfMinuteToReplenish => remoteConfigLifeReplenishInterval.AtLeast(1);
}
