namespace Orvane.SceneFlow;

/// The board beside the king says what a level not far away will bring, until that is won. A tap leads to the whole road.
public class Signboard : GameComponent
{
    /// What the board shows, and what it shows when nothing waits any more.
    [Designer] SceneObject sign, flowers;
    [Designer] Image picture;
    [Designer] LocaleTextComponent textLevel;
    [Designer] RoadAhead road;
    [Designer] Home home;
    [Designer] string popupRoad;

    protected override void OnCreated() => sign.Need<Button>().OnClick.Add(() => home.Show(popupRoad));

    protected override void OnEnabled() => After(0, Show);          // by then all that hangs at home knows whether it is open

    void Show()
    {
        var next = road.Next(1);
        sign.SetActive(next.Count > 0);
        flowers.SetActive(next.Count == 0);
        if (next.Count == 0) return;
        picture.Sprite = next[0].Picture;
        textLevel.UpdateArgs($"{next[0].Level}");
    }
}
