using System.Linq;

namespace Orvane.UI;

/// Tells at home what has opened there since the player was here, once and one thing after the other, the newest first: a bubble
/// beside it says what it is good for, and its picture hops as long as that is there. The bubble waits until nothing lies over home,
/// and goes by itself or with the next tap.
public class JustOpened : GameComponent
{
    const float TimeToRead = 4;
    const float TimeToHop = 0.9f, SizeOfHop = 0.35f;

    /// Between a tab and the top of the play button, which stays in sight.
    const float AbovePlay = 205, BesidePlay = 272;

    /// By the names of the templates. What opens with a page or a hand of its own is missing here.
    [Designer] readonly Dictionary<string, LocaleText> words = [];
    [Designer] HomeFeatures features;
    [Designer] Home home;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] ScriptableEventNoParam secondEvent;

    protected override void OnStarted() => Listen(secondEvent, Tell);

    void Tell()
    {
        if (!home.IsCalm || AnswerBubble.IsShown || features.Entries.FindAll(IsNew).MaxBy(entry => entry.Level) is not { } opened) return;
        opened.NoteKnown();
        var text = words[opened.SceneObject.Name].Value!;
        if (opened is HomeTab) AnswerBubble.Say(opened.Transform, text, TimeToRead, AbovePlay, BesidePlay);
        else if (opened is HomeButton { Side: HomeSide.Left or HomeSide.Right }) AnswerBubble.SayBeside(opened.Transform, text, TimeToRead);
        else AnswerBubble.Say(opened.Transform, text, TimeToRead);
        if (opened.Transform.Find("icon") is { } picture) StartRoutine(Hop(picture));
    }

    static IEnumerator Hop(Transform picture)
    {
        while (AnswerBubble.IsShown)
        {
            Tween.PunchScale(picture, new(SizeOfHop), TimeToHop / 2, vibrations: 2);
            yield return Wait.Seconds(TimeToHop);
        }
    }

    bool IsNew(HomeEntry entry) => words.ContainsKey(entry.SceneObject.Name) && entry.IsNewAt(CommonUtil.LevelNumber(levelCurrentIndex));
}
