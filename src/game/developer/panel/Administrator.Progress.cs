/*
 * Gives coins, bombs and outfits, and sets the progress in rooms, stories and villages to a typed
 * number. The handlers with a field read it through Typed, which stops them on anything but a
 * whole number, and leave the changes to ProgressSetter. A new room, story or village then opens
 * the home scene, while added pieces only refresh the texts through ShowPresentValues.
 */
namespace Orvane.SceneFlow;

// Coins and bombs, and how far the player has come in rooms, stories and villages.
public partial class Administrator
{
    const int Bombs = 3;

    [Designer] InputField inputRoomNumber, inputPuzzleChapterNumber, inputPuzzleCountNumber, inputKingdomNumber;

    /// Where the fields tell what holds now, while nothing is typed.
    [Designer] Text levelNow, roomNow, chapterNow, piecesNow, villageNow;
    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;
    [Designer] ScriptableEventString changeSceneEvent;
    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] DecorContainer decorContainer;
    [Designer] PuzzleContainer puzzleContainer;
    [Designer] KingdomContainer kingdomContainer;

    public void OnButtonAdd10KCoinClicked() => AddCoins(10_000);
    public void OnButtonAdd1MCoinClicked() => AddCoins(1_000_000);
    public void OnButtonBombNumerOkClicked() => UserData.AddBomb(Bombs);

    void AddCoins(int amount)
    {
        UserData.AddCoin(amount);
        fxCoinSpawnEvent.Raise(Vector2.Zero, amount);
    }

    public void OnButtonUnlockAllOutfitsClicked()
    {
        foreach (var kind in outfitContainer.outfits)
            foreach (var outfit in kind.list) outfit.Unlock();
    }

    public void OnButtonRoomNumerOkClicked()
    {
        if (Typed(inputRoomNumber) is not { } room) return;
        // A typed 3 completes rooms 1 and 2 with their rewards taken, opens room 3 with its pieces
        // not unlocked, and locks the rest. Zero and less count as 1.
        ProgressSetter.SetRoom(decorContainer, room);
        OpenMenuScene().Forget();
    }

    public void OnButtonPuzzleChapterNumberClicked()
    {
        if (Typed(inputPuzzleChapterNumber) is not { } chapter) return;
        // False means a number beyond the last story: with 5 stories, a typed 6 completes all of
        // them, and the panel stays in this scene with fresh texts.
        if (ProgressSetter.SetChapter(puzzleContainer, chapter)) OpenMenuScene().Forget();
        else ShowPresentValues();
    }

    public void OnButtonPuzzleSetCountClicked()
    {
        if (Typed(inputPuzzleCountNumber) is not { } count) return;
        // The count is a total from the start, not an addition: a typed 3 unlocks the first three
        // pieces, and changes nothing if those are unlocked already.
        ProgressSetter.AddPieces(puzzleContainer.CurrentChapterData, count);
        ShowPresentValues();
    }

    public void OnButtonKingdomNumerOkClicked()
    {
        if (Typed(inputKingdomNumber) is not { } village) return;
        ProgressSetter.SetVillage(kingdomContainer, village);
        OpenMenuScene().Forget();
    }

    async Task OpenMenuScene()
    {
        // Waits for the cover before the scene changes, so the switch is not asked for while the
        // popup is still closing over the screen.
        await SceneTransitionPopup.Cover();
        changeSceneEvent.Raise(SceneLoader.Home);
    }

    /// Null when there is no whole number.
    static int? Typed(InputField field) => int.TryParse(field.Text, out var number) ? number : null;

    /// <summary>
    /// Also empties all the number fields, so a handler has to read what was typed before it calls
    /// this. Stored indexes start at zero and are shown one higher.
    /// </summary>
    void ShowPresentValues()
    {
        levelNow.Value = $"Level {currentLevelIndex.Value + 1} of {levelSetting.TotalLevel}";
        roomNow.Value = $"Room {decorContainer.CurrentRoomIndex + 1} of {decorContainer.listRoomData.Length}";
        var chapter = puzzleContainer.CurrentChapterData;
        chapterNow.Value = $"Story {puzzleContainer.CurrentChapterIndex + 1} of {puzzleContainer.listPuzzleChapterData.Length}";
        var pieces = chapter.listPuzzleUnitData;
        piecesNow.Value = $"{Array.FindAll(pieces, piece => piece.IsUnlock).Length} of {pieces.Length} pieces";
        villageNow.Value = $"Village {kingdomContainer.CurrentVillageIndex + 1} of {kingdomContainer.ListVillageData.Length}";
        foreach (var field in (InputField[])[inputLevelIndex, inputRoomNumber, inputPuzzleChapterNumber,
            inputPuzzleCountNumber, inputKingdomNumber]) field.Text = "";
    }
}
