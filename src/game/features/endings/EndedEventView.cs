namespace Orvane.UI;

/// Things have run out while the player was elsewhere: how far he has come in each, and what he has got for it.
public class EndedEventPopup : Popup<EndedEventView>;

public class EndedEventView : View
{
    const int MostRows = 4;

    [Designer] Transform rows;
    [Designer] EndedEventRow rowTemplate;
    [Designer] EndedEvents endedEvents;

    public override Task Initialize()
    {
        foreach (var ended in endedEvents.Take(MostRows)) ObjectUtils.InstantiateTemplate(rowTemplate, rows).Init(ended);
        return Task.CompletedTask;
    }
}

/// One of them.
public class EndedEventRow : GameComponent
{
    [Designer] Image picture;
    [Designer] Text textName;
    [Designer] LocaleTextComponent textPlace;
    [Designer] readonly Dictionary<EndedKind, Sprite> pictures;

    /// Instead, for the first places among others.
    [Designer] readonly Sprite[] medals = [];

    /// With a place for that of the player, and one for the last.
    [Designer] readonly Dictionary<EndedKind, LocaleText> places;
    [Designer] readonly Dictionary<ETypeResource, Text> amounts;

    /// For a tower whose day was over before the player was at the top.
    [Designer] LocaleText textCutOff;

    public void Init(EndedEvent ended)
    {
        var hasMedal = ended.Kind is EndedKind.Season or EndedKind.Race && ended.Place <= medals.Length;
        (picture.Sprite, textName.Value) = (hasMedal ? medals[ended.Place - 1] : pictures[ended.Kind], ended.Name);
        textPlace.Variable = ended.Kind == EndedKind.Tower && ended.Place < ended.Of ? textCutOff : places[ended.Kind];
        textPlace.UpdateArgs($"{ended.Place}", $"{ended.Of}");
        foreach (var (kind, text) in amounts)
        {
            var amount = ended.Prize.GetValueOrDefault(kind);
            text.SceneObject.SetActive(amount > 0);
            text.Value = $"+{amount}";
        }
    }
}
