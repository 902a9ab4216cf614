namespace Orvane.SceneFlow;

/// All pieces of one kind.
public class OutfitPiecesSheet : UI.Sheet
{
    /// So many fill the board when they are larger.
    const int Few = 6;
    const float ScaleOfFew = 1.4f;

    [Designer] UIRect content;
    [Designer] OutfitItem item;

    readonly List<OutfitItem> items = [];

    /// The one that is worn is in sight. The player has seen the new ones with that.
    public void Fill(CharacterOutfit kind, OutfitUnitVariable worn, Action<OutfitUnitVariable> clicked)
    {
        content.Clear();
        items.Clear();
        if (kind.list.Length <= Few)
        {
            content.LocalScale = new(ScaleOfFew);
            content.GetComponent<GridLayout>()!.Columns = Few / 2;
        }
        foreach (var piece in kind.list)
        {
            var shown = ObjectUtils.InstantiateTemplate(item, content);
            shown.Init(kind.type, piece, clicked);
            items.Add(shown);
            if (piece.IsNew) piece.IsSeen = true;
        }
        var place = (UIRect)items[kind.list.IndexOf(worn)].Transform;
        After(0, () => ScrollTo(place));                    // by then the rows have their places
    }

    void ScrollTo(UIRect place)
    {
        var view = ((UIRect)Transform).Size.Y;
        var last = MathF.Max(content.Size.Y - view, 0);
        content.AnchoredPosition = content.AnchoredPosition with { Y = Math.Clamp(-place.LocalPosition.Y - view / 2, 0, last) };
    }

    public void Mark(OutfitUnitVariable tried, OutfitUnitVariable worn)
    {
        foreach (var shown in items) shown.Mark(tried, worn);
    }
}
