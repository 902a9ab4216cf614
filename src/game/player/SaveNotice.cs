namespace Orvane.SceneFlow;

/// Tells the player when his progress can't be saved, when it can again, and what a damaged save file has cost him.
/// Each message waits until somebody can read it.
public class SaveNotice : GameComponent
{
    const float ReadingTime = 4.5f;

    [Designer] LocaleText troubleText, worksAgainText, olderText, goneText;
    Task told = Task.CompletedTask;

    protected override void OnStarted()
    {
        if (Data.Loss != SaveLoss.None) Tell(Data.Loss == SaveLoss.Newest ? olderText : goneText);
        if (Data.IsInTrouble) TellTrouble();
        Data.OnSaveTroubleEvent += TellTrouble;
    }

    protected override void OnDestroyed() => Data.OnSaveTroubleEvent -= TellTrouble;

    void TellTrouble() => Tell(Data.IsInTrouble ? troubleText : worksAgainText);

    void Tell(LocaleText message) => (told = TellAfter(told, message)).Forget();

    static async Task TellAfter(Task before, LocaleText message)
    {
        await before;
        await Frames.Until(static () => Runtime.Current.HasFocus && !SceneLoader.IsChanging
            && Runtime.Current.Scenes.Loaded.Count > 1);
        NativePopup.ShowToast(message.Value!, NativePopup.ToastStyle.Long);
        await Frames.UnscaledSeconds(ReadingTime);
    }
}
