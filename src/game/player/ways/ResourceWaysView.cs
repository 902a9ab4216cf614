namespace Orvane.UI;

public class ResourceWaysPopup : Popup<ResourceWaysView>;

/// Tells where coins, stars, bombs or shields come from, and leads there.
public class ResourceWaysView : View
{
    [Designer] Image picture;
    [Designer] LocaleTextComponent title, purpose;
    [Designer] Transform rows;
    [Designer] ResourceWayRow rowTemplate;
    [Designer] Home home;

    public void Show(ResourceWays ways, int missing)
    {
        picture.Sprite = ways.picture;
        title.Variable = ways.title;
        purpose.Variable = missing > 0 ? ways.missingText : ways.purpose;
        purpose.UpdateArgs($"{missing}", $"{ways.perWin}");
        foreach (var way in ways.ways)
            if (way.prize?.HasPrize != false) ObjectUtils.InstantiateTemplate(rowTemplate, rows).Init(way, Go);
    }

    public override Task Initialize() => Task.CompletedTask;

    /// Home follows as soon as nothing lies over it.
    void Go(ResourceWay way)
    {
        if (way.place == "") home.Play("resource_ways");
        else home.Show(way.popup != "" ? way.popup : way.place);
        PlaySoundClose();
        var popups = PopupContainer.Of(Transform)!;
        if (!popups.IsInTransition) popups.Pop(playAnimation: true, popups.Popups.Count);
    }
}

/// One of the places, with the way there when it has something for the player; else with its level, or when it will.
public class ResourceWayRow : GameComponent
{
    [Designer] Image picture;
    [Designer] LocaleTextComponent text, whenText;
    [Designer] LocaleText inHoursText;
    [Designer] Button buttonGo;
    [Designer] Home home;

    public void Init(ResourceWay way, Action<ResourceWay> go)
    {
        picture.Sprite = way.picture;
        text.Variable = way.text;
        var isOpen = way.place == "" || home.IsOpen(way.place);
        var hours = way.gives?.HoursLeft ?? 0;
        var givesNow = isOpen && (hours == 0 || way.gives!.IsForAd);
        buttonGo.SceneObject.SetActive(givesNow && home.Scene != null);
        buttonGo.OnClick.Add(() => go(way));
        whenText.SceneObject.SetActive(!givesNow && home.Scene != null);
        if (!isOpen) whenText.UpdateArgs($"{home.LevelOf(way.place)}");
        else if (hours > 0) whenText.Show(inHoursText, $"{hours}");
    }
}

/// Lies over a counter: a tap tells where that comes from.
public class ResourceWaysButton : GameComponent
{
    [Designer] ResourceWays ways;

    protected override void OnCreated() => Need<Button>().OnClick.Add(() => ways.Open());
}
