/*
 * Moves the progress between Data and OutsideServices.Files, under the name in bucket. Both
 * buttons go through Run, which puts the block over the view, runs Backup or Restore and turns the
 * expected failures into a message. Both read the two sides as SavedState, to show them to the
 * player when he has to decide. The block has to go on each way out: by TurnOffBlock after a no,
 * otherwise when the last message closes.
 */
using Lavafall.Online;
using System.Globalization;

namespace Orvane.UI;

public class BackupDataPopup : Popup<BackupDataView>;

/// Saves the player's progress at the online service, and brings it back. He is asked before a saved state that is further
/// is replaced, and before any here.
public class BackupDataView : View
{
    [Designer] Button buttonClose, buttonBackup, buttonRestore;
    [Designer] string bucket = SavedFile.Name;
    [Designer] SceneObject block;
    [Designer] UIRect panel, keyPart;
    [Designer] LocaleTextComponent textWhere;
    [Designer] LocaleText localeHere, localeCloud;
    [Designer] string popupNotification = "NotificationPopup", popupQuestion = "QuestionPopup", popupRestore = "RestoreDataPopup";
    [Designer] LocaleText localeBackupSuccess, localeRestoreSuccess, localeBackupFail, localeRestoreFail;
    [Designer] LocaleText localeNothingSaved, localeNothingWithKey;
    [Designer] LocaleText localeReplaceSaved, localeReplaceHere, localeReplace;
    [Designer] WayHome wayHome;
    PopupContainer _popupContainer;

    static bool HasKey => OutsideServices.Platform.Key?.Text != null;

    public override Task Initialize()
    {
        _popupContainer = PopupContainer.Main;
        buttonClose.OnClick.Add(OnButtonClosePressed);
        buttonBackup.OnClick.Add(() => Run(Backup, localeBackupFail));
        buttonRestore.OnClick.Add(() => Run(Restore, localeRestoreFail));
        textWhere.Variable = OutsideServices.Files.AreLocal ? localeHere : localeCloud;
        keyPart.SceneObject.SetActive(HasKey);
        // Without a key the panel shrinks by the height of the hidden part: 900 with a part of 200
        // becomes 700.
        if (!HasKey) panel.Size -= new Vector2(0, keyPart.Size.Y);
        return Task.CompletedTask;
    }

    public void OnButtonClosePressed() => CloseByPlayer();

    /// Whatever goes wrong has changed nothing: the player is told, and can go on.
    void Run(Func<Task> transfer, LocaleText whenFailed)
    {
        block.Come();
        Follow().Forget();

        async Task Follow()
        {
            try { await transfer(); }
            catch (Exception failure) when (failure is OnlineException or IOException or UnauthorizedAccessException
                                                or InvalidDataException)
            {
                Log.Warning($"{whenFailed.FirstValue} {failure.Message}");
                // Missing means that nothing is saved there, which gets its own words. Backup
                // already absorbs it in LoadOrNone, while Restore lets it through from Load.
                await Tell(failure is not OnlineException { Failure: OnlineFailure.Missing } ? whenFailed
                    : HasKey ? localeNothingWithKey : localeNothingSaved);
            }
        }
    }

    async Task Backup()
    {
        Data.TrySaveAll();          // features store their last values now
        // The bytes are taken once, before the loop, so that another round saves the same state
        // that the player is shown.
        var content = Data.Backup();
        var here = SavedState.Read(content)!;
        // The first round asks only if the saved state is further: level 12 there against 9 here
        // asks, 9 against 12 is replaced without a question. After an Outdated failure hasChanged
        // is true, and then a saved state that can be read needs a yes in any case. Each round
        // loads again, because the save needs the present version.
        for (var hasChanged = false; ; hasChanged = true)
        {
            var saved = await LoadOrNone();
            if (saved != null && SavedState.Read(saved.Content) is { } there && (hasChanged || there.IsFurtherThan(here))
                && !await Ask(localeReplaceSaved, there, saved, here))
            {
                TurnOffBlock();
                return;
            }
            try
            {
                // The version loaded above goes along, or 0 if there was none; Outdated leads to
                // another round.
                await OutsideServices.Files.Save(bucket, content, saved?.Version ?? 0);
                break;
            }
            // Another computer was faster: the player shall see what it has saved.
            catch (OnlineException failure) when (failure.Failure == OnlineFailure.Outdated) { }
        }
        await Tell(localeBackupSuccess);
    }

    /// <summary>
    /// Null stands for a first backup, which has nothing to replace. Other failures go up to Run.
    /// </summary>
    async Task<SavedFile?> LoadOrNone()
    {
        try { return await OutsideServices.Files.Load(bucket); }
        catch (OnlineException failure) when (failure.Failure == OnlineFailure.Missing) { return null; }
    }

    async Task Restore()
    {
        var saved = await OutsideServices.Files.Load(bucket);
        // Bytes without progress end here, before the question and before anything on the disk is
        // replaced.
        var there = SavedState.Read(saved.Content) ?? throw new InvalidDataException("The backup holds no progress.");
        var here = SavedState.Read(Data.Backup())!;
        if (!await AskToReplace(here, there, saved))
        {
            TurnOffBlock();
            return;
        }
        Data.RestoreToDisk(saved.Content);
        await Tell(localeRestoreSuccess, ActionOk);
    }

    /// Home begins afresh with the restored progress, also when the end of a level has closed this popup meanwhile.
    void ActionOk()
    {
        TurnOffBlock();
        UserData.IsUpdateNameToServer = false;
        UserData.LoadLanguageSetting(detectDeviceLanguage: true);
        // A destroyed component compares equal to null; then no popup is left to close, and the
        // way home starts directly.
        if (this == null) GoHome();
        else ClosePopup(GoHome);
    }

    void GoHome() => wayHome.Go(() => { }).Forget();

    Task<bool> Ask(LocaleText question, SavedState there, SavedFile saved, SavedState here) =>
        _popupContainer.Ask(popupQuestion, question, localeReplace, Describe(there, saved, here));

    /// Whatever is here is lost: the player decides, also when the other is further.
    async Task<bool> AskToReplace(SavedState here, SavedState there, SavedFile saved)
    {
        // Turns the popup's callback into a task: its button answers true, its close action false,
        // and Restore waits until one of them comes.
        var answer = new TaskCompletionSource<bool>();
        await _popupContainer.PushWhenFree<RestoreDataPopup>(popupRestore,
            shown => shown.View.Ask(localeReplaceHere, Describe(there, saved, here), answer.SetResult));
        return await answer.Task;
    }

    /// <summary>
    /// The order matters to the texts: {0} and {1} are the level and date of the saved state, {2}
    /// and {3} those of the state here, whose date is now.
    /// </summary>
    static string[] Describe(SavedState there, SavedFile saved, SavedState here) =>
        [$"{there.Level}", Date(saved.Saved.LocalDateTime), $"{here.Level}", Date(Lavafall.Engine.Calendar.Now)];

    Task Tell(LocaleText message, Action? closed = null) =>
        _popupContainer.Tell(popupNotification, message, closed ?? TurnOffBlock);

    /// <summary>
    /// A message can outlive this view, so the block is touched only while the view exists.
    /// </summary>
    void TurnOffBlock()
    {
        if (this != null) block.Go();
    }

    static string Date(DateTime moment) =>
        moment.ToString("g", CultureInfo.GetCultureInfo(Locale.CurrentLanguage?.Code ?? ""));
}
