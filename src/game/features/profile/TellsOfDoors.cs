namespace Orvane.UI;

/// The first time that home shows some things no more which the player knows, his portrait says that he finds them there.
public class TellsOfDoors : GameComponent
{
    const string ToldKey = "is_told_doors_of_profile";
    const float TimeToRead = 5;

    /// One alone, such as the gift of the day, he doesn't look for.
    const int Few = 2;

    [Designer] LocaleText words;
    [Designer] Home home;
    [Designer] ScriptableEventNoParam secondEvent;

    protected override void OnStarted()
    {
        if (!Data.Load(ToldKey, false)) Listen(secondEvent, Tell);
    }

    void Tell()
    {
        if (Data.Load(ToldKey, false) || !home.IsCalm || AnswerBubble.IsShown || home.Scene!.Entries.FindAll(HasGone).Count < Few) return;
        Data.Save(ToldKey, true);
        AnswerBubble.Say(Transform, words.Value!, TimeToRead);
    }

    static bool HasGone(HomeEntry entry) => !entry.SceneObject.ActiveSelf && entry is { IsOpen: true, IsKnown: true };
}
