namespace Orvane.SceneFlow;

/// Shows the player what he has been given to wear, and has the king put it on if he wants.
public class WonOutfitShow : UntilTouched
{
    const string Template = "won_outfit";
    const float PopTime = 0.35f, TimeToAdmire = 1.2f;

    [Designer] Transform show;
    [Designer] OutfitPicture picture;

    /// On the picture's ground: the piece, or the king who wears it.
    [Designer] SceneObject piece, king;
    [Designer] LocaleTextComponent textName, textWhere;
    [Designer] LocaleText lookText, pinsWornText, kingWearsText;

    /// Then nothing is asked, and it goes by itself.
    [Designer] float timeOfWorn;

    /// In place of the words, for what isn't on yet: it waits for the player.
    [Designer] Button buttonWear, buttonNo;

    /// Over the suitcases it dims everything else while they are there: a tap elsewhere is no answer. Home stays free.
    [Designer] SceneObject ground;

    /// A finger that only just misses them comes to nothing.
    [Designer] Image panel;

    /// Where it stands over the suitcases: what it was won with stays in sight above it.
    [Designer] float lowPlace;
    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] Audio soundEquip;

    Action? left;
    bool isModal;

    public static void Open(OutfitUnitVariable won, Action? left = null, bool isLow = false)
    {
        var page = Content.Make(Template).GetComponent<WonOutfitShow>()!;
        if (isLow) page.show.LocalPosition = new(0, page.lowPlace, 0);
        page.isModal = isLow;
        page.Show(won, left);
    }

    void Show(OutfitUnitVariable won, Action? left)
    {
        this.left = left;
        var kind = outfitContainer.KindOf(won);
        picture.Show(kind, won.Value);
        textName.Variable = won.Value.name;
        SayWhere(won, kind);
        buttonWear.OnClick.Add(() =>
        {
            outfitContainer.WearWithLook(won);
            playAudioEvent.Play(soundEquip);
            SayWhere(won, kind);
            secondsToStay = TimeToAdmire;
        });
        buttonNo.OnClick.Add(Go);
        show.SetScale(0);
        Tween.Scale(show, 1, new(PopTime) { Ease = Ease.OutBack });
    }

    void SayWhere(OutfitUnitVariable won, OutfitType kind)
    {
        var isWorn = outfitContainer.Worn(kind) == won;
        king.SetActive(isWorn && kind != OutfitType.Pin);
        piece.SetActive(!king.ActiveSelf);
        textWhere.SceneObject.SetActive(isWorn);
        buttonWear.SceneObject.SetActive(!isWorn);
        buttonNo.SceneObject.SetActive(!isWorn);
        ground.SetActive(isModal && !isWorn);
        panel.CatchesPointer = !isWorn;
        secondsToStay = isWorn ? timeOfWorn : float.PositiveInfinity;
        if (outfitContainer.LookCompletedBy(won) is { } look) textWhere.Show(lookText, look.name.Value!);
        else textWhere.Show(kind == OutfitType.Pin ? pinsWornText : kingWearsText);
    }

    protected override bool IsOwnButton(SceneObject? touched) => touched?.GetComponentInParent<WonOutfitShow>() == this;

    protected override void Leave() => left?.Invoke();
}
