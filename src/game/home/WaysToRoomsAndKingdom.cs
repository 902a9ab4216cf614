namespace Orvane.SceneFlow;

/// Points at the ways to the castle's rooms and to the kingdom until the player has been there. Both come back at each
/// visit, and only when nothing else has opened.
public class TutorialMenu : GameComponent
{
    const int LastLevelIndexBeforeDecor = 6, LastLevelIndexBeforeKingdom = 16;

    [Designer] Home home;
    [Designer] ButtonTutorial guide;
    [Designer] IntVariable currentLevelIndex;
    [Designer] DecorContainer decorContainer;

    /// Behind the buttons.
    [Designer] internal string popupAreaTask, pageKingdom;
    [Designer] LocaleText roomsText, kingdomText;
    [Designer] Vector3 offSetHand = new(1.1f, 0, 0);

    public bool IsShown => guide.IsShown;

    public bool CheckTutorialDecor() => currentLevelIndex.Value > LastLevelIndexBeforeDecor
        && !DecorContainer.IsKnown && decorContainer.CanUpgrade && Show(popupAreaTask, roomsText, offSetHand);

    public bool CheckTutorialKingdom() => currentLevelIndex.Value > LastLevelIndexBeforeKingdom
        && !KingdomContainer.IsKnown && Show(pageKingdom, kingdomText, offSetHand);

    bool Show(string target, LocaleText words, Vector3 offset)
    {
        if (home.Scene?.Find(target) is not { } entry) return false;
        guide.ShowButtonTutorial(entry.GetComponent<Button>()!, entry.SceneObject, words, offset);
        return guide.IsShown;
    }
}
