namespace Orvane.UI;

/// Something has run out: how far the player has come, and what he has got for it.
public class EndedEventPopup : Popup<EndedEventView>;

public class EndedEventView : View
{
    [Designer] Button buttonContinue;
    [Designer] Image picture;
    [Designer] Text textName;
    [Designer] LocaleTextComponent textPlace;
    [Designer] readonly Dictionary<EndedKind, Sprite> pictures;

    /// With a place for that of the player, and one for the last.
    [Designer] readonly Dictionary<EndedKind, LocaleText> places;
    [Designer] readonly Dictionary<ETypeResource, Text> amounts;
    [Designer] EndedEvents endedEvents;

    public override Task Initialize()
    {
        buttonContinue.OnClick.Add(CloseByPlayer);
        var ended = endedEvents.Next ?? throw new InvalidOperationException("Nothing has ended of which the player hasn't heard.");
        endedEvents.RemoveNext();
        (picture.Sprite, textName.Value) = (pictures[ended.Kind], ended.Name);
        textPlace.Variable = places[ended.Kind];
        textPlace.UpdateArgs($"{ended.Place}", $"{ended.Of}");
        foreach (var (kind, text) in amounts)
        {
            var amount = ended.Prize.GetValueOrDefault(kind);
            text.SceneObject.SetActive(amount > 0);
            text.Value = $"+{amount}";
        }
        return Task.CompletedTask;
    }
}
