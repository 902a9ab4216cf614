using System.Linq;

namespace Orvane.UI;

/// Beside a text of the lose popup: says why the level was lost, and what to look at the next time.
public sealed class LossText : GameComponent, IFieldHooks
{
    [Designer] Round round;
    [Designer] Dictionary<ELossReason, LocaleText> reasons;
    /// On the photo, where the thing itself has burnt. Without a badge around it, it would seem to lie there.
    [Designer] Image lostThing;
    [Designer] UIRect lostBadge;

    void IFieldHooks.AfterFieldsLoaded()
    {
        foreach (var reason in Enum.GetValues<ELossReason>())
            if (!reasons.ContainsKey(reason)) throw new ArgumentException($"reasons has no text for {reason}");
    }

    protected override void OnEnabled()
    {
        var loss = round.Loss;
        string[] names = [.. (loss.Message?.Names ?? []).Select(static name => name.Value ?? "")];
        Need<LocaleTextComponent>().Show(loss.Message?.Text ?? reasons[loss.Reason],
            names.Length > 0 ? [AtStart(loss.Message!.Names[0].Fill(names)), .. names[1..]] : []);
        lostThing.Sprite = loss.Thing;
        lostBadge.SceneObject.SetActive(lostThing.Sprite != null);
        if (lostThing.Sprite != null && Runtime.Current.Scenes.FindFirst<LossPhoto>() is { } photo) PinTo(photo.FreeCorner);
    }

    void PinTo(Vector2 corner)
    {
        lostBadge.AnchorMin = lostBadge.AnchorMax = corner;
        lostBadge.AnchoredPosition = Vector2.Abs(lostBadge.AnchoredPosition) * (Vector2.One - 2 * corner);
    }

    /// A sentence begins with it.
    static string AtStart(string words) => words.Length > 0 ? char.ToUpperInvariant(words[0]) + words[1..] : "";
}
