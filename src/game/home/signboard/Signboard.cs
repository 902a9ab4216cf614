namespace Orvane.SceneFlow;

/// The board beside the king says what the next wins bring, one thing after the other. A tap shows the whole road.
public class Signboard : GameComponent
{
    const int Shown = 3;
    const float TimeToRead = 4, TurnTime = 0.15f;

    /// What the board shows, and what it shows when nothing waits any more.
    [Designer] Transform sign;
    [Designer] SceneObject flowers;
    [Designer] Image picture;
    [Designer] LocaleTextComponent textLevel;
    [Designer] RoadAhead road;
    [Designer] Home home;
    [Designer] string popup;

    protected override void OnCreated() => sign.SceneObject.GetComponent<Button>()!.OnClick.Add(() => home.Show(popup));

    protected override void OnEnabled() => StartRoutine(Tell());

    IEnumerator Tell()
    {
        yield return null;                      // by then all that hangs at home knows whether it is open
        var next = road.Next(Shown);
        sign.SceneObject.SetActive(next.Count > 0);
        flowers.SetActive(next.Count == 0);
        for (var i = 0; next.Count > 0; i = (i + 1) % next.Count)
        {
            picture.Sprite = next[i].Picture;
            textLevel.UpdateArgs($"{next[i].Level}");
            Tween.ScaleX(sign, 1, TurnTime);
            if (next.Count == 1) yield break;
            yield return Wait.Seconds(TimeToRead);
            Tween.ScaleX(sign, 0, TurnTime);
            yield return Wait.Seconds(TurnTime);
        }
    }
}
