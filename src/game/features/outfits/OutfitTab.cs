namespace Orvane.SceneFlow;

/// A kind of clothes in the wardrobe, with how many of them the player has. A kind that has none is not there.
public class OutfitTab : GameComponent
{
    [Designer] public readonly OutfitType Type;
    [Designer] Image look;
    [Designer] Sprite selected, normal;
    [Designer] Text textCount;

    /// Something new hangs there.
    [Designer] SceneObject badge;

    public Action? Clicked { get; set; }

    public void Show(OutfitCount count, bool isSelected, bool isAllowed)
    {
        SceneObject.SetActive(isAllowed && count.All > 0);
        look.Sprite = isSelected ? selected : normal;
        textCount.Value = $"{count.Owned}/{count.All}";
        badge.SetActive(count.IsNew && !isSelected);
    }

    protected override void OnCreated() => Need<Button>().OnClick.Add(() => Clicked?.Invoke());
}
