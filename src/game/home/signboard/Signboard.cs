namespace Orvane.SceneFlow;

/// The board beside the king says what the next wins bring, what the player saves for and, once today's gift is taken, what
/// tomorrow's is: one thing after the other. A tap leads to what it shows: the whole road, or the gifts.
public class Signboard : GameComponent
{
    const int WinsShown = 2;
    const float TimeToRead = 4, TurnTime = 0.15f;

    /// What the board shows, and what it shows when nothing waits any more.
    [Designer] Transform sign;
    [Designer] SceneObject flowers;
    [Designer] Image picture;
    [Designer] Text words;
    [Designer] LocaleText levelText, tomorrowText;
    [Designer] RoadAhead road;

    /// What the player saves for, however far it is.
    [Designer] WishAhead[] wishes;
    [Designer] DailyRewards dailyRewards;
    [Designer] Home home;
    [Designer] string popupRoad, popupGift;

    Action? lead;

    protected override void OnCreated() => sign.SceneObject.GetComponent<Button>()!.OnClick.Add(() => lead?.Invoke());

    protected override void OnEnabled() => StartRoutine(Tell());

    IEnumerator Tell()
    {
        yield return null;                      // by then all that hangs at home knows whether it is open
        for (var i = 0; ; i++)
        {
            var lines = Lines();
            sign.SceneObject.SetActive(lines.Count > 0);
            flowers.SetActive(lines.Count == 0);
            if (lines.Count > 0) (picture.Sprite, words.Value, lead) = lines[i % lines.Count];
            Tween.ScaleX(sign, 1, TurnTime);
            yield return Wait.Seconds(TimeToRead);
            if (lines.Count < 2) continue;
            Tween.ScaleX(sign, 0, TurnTime);
            yield return Wait.Seconds(TurnTime);
        }
    }

    List<(Sprite Picture, string Words, Action Lead)> Lines()
    {
        // What he can pay for then isn't given to him in that level: it comes with its price.
        var lines = road.Next(WinsShown).FindAll(next => !Array.Exists(wishes, one => one.Wish?.Picture == next.Picture))
            .ConvertAll<(Sprite, string, Action)>(next => (next.Picture, levelText.Fill($"{next.Level}"), () => home.Show(popupRoad)));
        if (dailyRewards.IsClaimedToday)
            lines.Insert(Math.Min(1, lines.Count), (dailyRewards.PictureOfNext, tomorrowText.Value!, () => home.Show(popupGift)));
        foreach (var one in wishes)
            if (one.Wish is { } wish) lines.Add((wish.Picture, $"{UserData.GetCurrentCoin()}/{wish.Price}", one.Go));
        return lines;
    }
}
