namespace Lavafall.SampleScenes;

/// Fills the purse a little, again and again, and takes a life now and then.
public class CounterSample : GameComponent
{
    const float Pause = 1.5f;

    [Designer] ScriptableEventNoParam[] updateEvents;
    [Designer] IntVariable currentLifeNumber;
    [Designer] CurrencyButtonStatus price;

    protected override void OnStarted()
    {
        price.Setup(5000);
        App.Delay(this, Pause, Change, isLooped: true);
    }

    void Change()
    {
        UserData.AddCoin(1245);
        UserData.AddStarExchange(12);
        UserData.AddBomb(1);
        UserData.AddShield(1);
        UserData.AddPointKingdom(25);
        currentLifeNumber.Value = Math.Max(0, currentLifeNumber.Value - 1);
        foreach (var update in updateEvents) update.Raise();
    }
}
