namespace Orvane.SceneFlow;

/// All pieces of one kind.
public class OutfitPiecesSheet : UI.Sheet
{
    [Designer] UIRect content;
    [Designer] OutfitItem item;

    readonly List<OutfitItem> items = [];

    /// The player has seen them with that.
    public void Fill(CharacterOutfit kind, Action<OutfitUnitVariable> clicked)
    {
        content.Clear();
        items.Clear();
        foreach (var piece in kind.list)
        {
            var shown = ObjectUtils.InstantiateTemplate(item, content);
            shown.Init(kind.type, piece, clicked);
            items.Add(shown);
            if (piece.IsNew) piece.IsSeen = true;
        }
    }

    public void Mark(OutfitUnitVariable tried, OutfitUnitVariable worn)
    {
        foreach (var shown in items) shown.Mark(tried, worn);
    }
}
