/// Gives the player all lives at the first start, once the remote values are there. From then on it notes the moment
/// at which a full number of lives is first broken: only from there on may lives come back.
/// It belongs into the scene that is always there.
public class LifeNumberManager : GameComponent
{
    const string IsFilledKey = "is_first_time_observe_life";

    [Designer] BoolVariable remoteConfigIsFetchCompleted;
    [Designer] IntVariable currentLifeNumber;
    [Designer] LifeReplenishmentSetting lifeReplenishmentSetting;

    protected override void OnCreated()
    {
        Listen(currentLifeNumber, NoteFirstLoss);
        StartRoutine(FillOnce());
    }

    IEnumerator FillOnce()
    {
        yield return Wait.Seconds(1);
        yield return Wait.Until(() => remoteConfigIsFetchCompleted.Value);
        if (Data.Load(IsFilledKey, false)) yield break;
        currentLifeNumber.Value = lifeReplenishmentSetting.MaxLife;
        Data.Save(IsFilledKey, true);
    }

    void NoteFirstLoss(int lives)
    {
        var max = lifeReplenishmentSetting.MaxLife;
        if (lives < max && currentLifeNumber.PreviousValue >= max) LifeClock.Stamp = CommonUtil.GetCurrentTimestamp();
    }
}
