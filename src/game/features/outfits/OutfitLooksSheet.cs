namespace Orvane.SceneFlow;

/// The whole looks, each on a king of its own.
public class OutfitLooksSheet : UI.Sheet
{
    [Designer] UIRect content;
    [Designer] OutfitLookItem item;

    public void Fill(OutfitLook[] looks, Action<OutfitLook> clicked)
    {
        content.Clear();
        foreach (var look in looks) ObjectUtils.InstantiateTemplate(item, content).Init(look, clicked);
    }
}
