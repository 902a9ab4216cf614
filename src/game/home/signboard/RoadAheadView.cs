namespace Orvane.UI;

public class RoadAheadPopup : Popup<RoadAheadView>;

/// The road before the player: what waits on it, and in which levels. The nearest is at the bottom, above the way there.
public class RoadAheadView : View
{
    const int Most = 5;

    [Designer] Transform stations;
    [Designer] RoadStation stationTemplate;
    [Designer] Button buttonPlay;
    [Designer] LocaleTextComponent textPlay;
    [Designer] RoadAhead road;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] Home home;

    public override Task Initialize()
    {
        var next = road.Next(Most);
        next.Reverse();
        foreach (var prospect in next) ObjectUtils.InstantiateTemplate(stationTemplate, stations).Init(prospect);
        textPlay.UpdateArgs($"{CommonUtil.LevelNumber(levelCurrentIndex)}");
        buttonPlay.OnClick.Add(Play);
        return Task.CompletedTask;
    }

    /// Home does it as soon as this popup has gone.
    void Play()
    {
        home.Play("road_ahead");
        CloseByPlayer();
    }
}

/// A level on the road, with what it brings.
public class RoadStation : GameComponent
{
    [Designer] Image picture;
    [Designer] Text textLevel, textName, textWords;

    public void Init(Prospect prospect)
    {
        picture.Sprite = prospect.Picture;
        (textLevel.Value, textName.Value, textWords.Value) = ($"{prospect.Level}", prospect.Name, prospect.Words);
    }
}
