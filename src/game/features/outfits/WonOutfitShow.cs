namespace Orvane.SceneFlow;

/// Shows the player what he has been given to wear and where it is.
public class WonOutfitShow : UntilTouched
{
    const string Template = "won_outfit";
    const float PopTime = 0.35f, WayDown = 570;

    [Designer] Transform show;
    [Designer] OutfitPicture picture;
    [Designer] LocaleTextComponent textName, textWhere;
    [Designer] LocaleText lookText, inWardrobeText, pinsWornText, kingWearsText;
    [Designer] CharacterOutfitContainer outfitContainer;

    Action? left;

    /// With `isLow`, what it was won with stays in sight above it.
    public static void Open(OutfitUnitVariable won, Action? left = null, bool isLow = false)
    {
        var page = Content.Make(Template).GetComponent<WonOutfitShow>()!;
        if (isLow) page.show.LocalPosition -= new Vector3(0, WayDown, 0);
        page.Show(won, left);
    }

    void Show(OutfitUnitVariable won, Action? left)
    {
        this.left = left;
        var kind = outfitContainer.KindOf(won);
        picture.Show(kind, won.Value);
        textName.Variable = won.Value.name;
        var look = outfitContainer.LookCompletedBy(won);
        textWhere.Show(look != null ? lookText : outfitContainer.Worn(kind) != won ? inWardrobeText
            : kind == OutfitType.Pin ? pinsWornText : kingWearsText, $"{look?.name.Value}");
        show.SetScale(0);
        Tween.Scale(show, 1, new(PopTime) { Ease = Ease.OutBack });
    }

    protected override void Leave() => left?.Invoke();
}
