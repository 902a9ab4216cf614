/*
 * Runs the wardrobe with two sheet containers: slots lists single pieces or whole looks, and
 * preview holds the figure that wears them. A tap on a tab or on the looks button goes through
 * Turn first, which brings the right sheets or refuses, and only then is the list filled. What the
 * player taps is worn as far as he owns it, then tabs, title, offer and figure are drawn anew.
 * What is on trial stays in tried or triedLook, from which Refresh draws it again after an unlock.
 * Initialize must register the sheets before any of this.
 */
namespace Orvane.SceneFlow;

/// What the wardrobe does: whatever the player taps is tried on, and stays on when he owns it. Else the way to it is offered.
public class OutfitView : View
{
    const string Pieces = "outfit_pieces", Looks = "outfit_looks", King = "outfit_king", Pin = "outfit_pin";

    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] SheetContainer slots, preview;
    [Designer] OutfitTab[] tabs;
    [Designer] Button buttonBack, buttonLooks;

    /// Of what is tried on.
    [Designer] LocaleTextComponent title;
    [Designer] OutfitPicture picture;
    [Designer] OutfitOffer offer;
    [Designer] LocaleText titleOfLooks, lookText;

    /// What makes a whole look, while nothing is offered over it: in general, and of a piece, with places for the two others.
    [Designer] LocaleTextComponent aboutLooks;
    [Designer] LocaleText anyLookText, goesWithText;

    [Designer] Home home;
    [Designer] BoolVariable isAutoShowOutfitShopPopup;
    [Designer] Audio soundEquip;

    /// <summary>
    /// Only one of tried and triedLook is set while a sheet is in use: ShowLooks empties both, and
    /// ShowKind empties triedLook before it shows the worn piece. Refresh relies on this, since
    /// each needs its own sheet in the slots.
    /// </summary>
    OutfitUnitVariable? tried;
    OutfitLook? triedLook;

    /// Where it opens.
    public OutfitType currentOutfitType { get; set; }

    /// Whether the pins hang here, too.
    public bool isShowPinTab { get; set; } = true;

    public override async Task Initialize()
    {
        foreach (var sheet in new[] { Pieces, Looks }) await slots.Register(sheet, sheetId: sheet).Task;
        foreach (var sheet in new[] { King, Pin }) await preview.Register(sheet, sheetId: sheet).Task;
        home.NoteKnown("OutfitPage");
        buttonBack.OnClick.Add(CloseByPlayer);
        buttonLooks.OnClick.Add(() => ShowLooks().Forget());
        foreach (var tab in tabs) tab.Clicked = () => ShowKind(tab.Type).Forget();
        offer.Got = piece =>
        {
            var complete = outfitContainer.LookCompletedBy(piece);
            outfitContainer.WearIfItFits(piece);
            // With a look on trial the whole look is put on again, not just the new piece, so that
            // its next missing piece is offered at once.
            if (triedLook is { } look) PutOn(look);
            else PutOn(piece);
            ((OutfitPreview)preview.ActiveSheet!).Celebrate();
            if (complete != null)
                AnswerBubble.Say(buttonLooks.Transform, lookText.Fill(complete.name.Value!));
        };
        await (isAutoShowOutfitShopPopup.Value ? ShowLooks() : ShowKind(currentOutfitType));
        // Lowered whichever way it opened, so the looks come first only once for each time the
        // flag is raised.
        isAutoShowOutfitShopPopup.Value = false;
    }

    public override void CloseByPlayer()
    {
        // Without a page container, or while it still moves, the tap is dropped, so a double tap
        // can't close twice.
        if (PageContainer.Of(Transform) is not { IsInTransition: false }) return;
        PlaySoundClose();
        PageHelper.Close(Transform).OnTerminate += () => ActionClose?.Invoke();
    }

    public void NoteOffersSeen() => outfitContainer.NoteOffersSeen();

    /// The pieces of one kind, beginning with the one that is worn.
    public async Task ShowKind(OutfitType kind)
    {
        // Nothing is changed before the sheets have turned: a refused tap leaves the kind and the
        // trial as they were, and the casts below need the right sheet to be active.
        if (!await Turn(Pieces, kind == OutfitType.Pin ? Pin : King)) return;
        currentOutfitType = kind;
        triedLook = null;
        aboutLooks.SceneObject.SetActive(false);
        var worn = outfitContainer.Worn(kind)!;
        ((OutfitPiecesSheet)slots.ActiveSheet!).Fill(outfitContainer.Kind(kind), worn, TryOn);
        MarkTabs(kind);
        Show(worn);
    }

    async Task ShowLooks()
    {
        if (!await Turn(Looks, King)) return;
        ((OutfitLooksSheet)slots.ActiveSheet!).Fill(outfitContainer.looks, PutOn);
        MarkTabs(null);
        (tried, triedLook) = (null, null);
        title.Variable = titleOfLooks;
        aboutLooks.SceneObject.SetActive(true);
        aboutLooks.Show(anyLookText);
        offer.SceneObject.SetActive(false);
        picture.SceneObject.SetActive(false);
        // Nothing is tried on here, so the list is empty. The king can take that, but the pin's
        // figure reads the first piece, so Turn must have brought the king.
        Preview();
    }

    protected override void OnCreated() => OutfitUnitVariable.Unlocked += Refresh;
    /// <summary>
    /// The event is static and would hold on to this view and call it after its end.
    /// </summary>
    protected override void OnDestroyed() => OutfitUnitVariable.Unlocked -= Refresh;

    /// False when the sheets are moving already: the tap comes to nothing.
    async Task<bool> Turn(string slot, string figure)
    {
        if (slots.IsInTransition || preview.IsInTransition) return false;
        if (slots.ActiveSheetId != slot) await slots.Show(slot, playAnimation: false).Task;
        if (preview.ActiveSheetId != figure) await preview.Show(figure, playAnimation: false).Task;
        return true;
    }

    /// <summary>
    /// Null marks no tab as selected, as for whole looks; then a tab with something new keeps its
    /// badge, which a selected one hides.
    /// </summary>
    void MarkTabs(OutfitType? shown)
    {
        outfitContainer.SetupDataSkin();
        foreach (var tab in tabs)
            tab.Show(outfitContainer.Count(tab.Type), tab.Type == shown, isShowPinTab || tab.Type != OutfitType.Pin);
    }

    void TryOn(OutfitUnitVariable piece)
    {
        if (piece.Value.isUnlocked) PutOn(piece);
        else Show(piece);
    }

    void PutOn(OutfitUnitVariable piece)
    {
        // Worn before the rest is drawn, because Show asks the container what is worn when it
        // marks the slots.
        Wear(piece);
        MarkTabs(currentOutfitType);
        Show(piece);
    }

    /// Of a whole look, he keeps on what the player owns, and the next missing piece is offered.
    void PutOn(OutfitLook look)
    {
        // Of three pieces with two owned, these two are worn and saved from the third, while Show
        // puts all three on the figure and offers the third.
        Wear(Array.FindAll(look.pieces, piece => piece.Value.isUnlocked));
        MarkTabs(null);
        Show(look);
    }

    void Show(OutfitLook look)
    {
        triedLook = look;
        title.Variable = look.name;
        Preview(look.pieces);
        var missing = MissingOf(look);
        picture.SceneObject.SetActive(missing != null);
        offer.SceneObject.SetActive(missing != null);
        aboutLooks.SceneObject.SetActive(missing == null);
        aboutLooks.Show(lookText, look.name.Value!);
        if (missing == null) return;
        picture.Show(outfitContainer.KindOf(missing), missing.Value);
        offer.Show(missing);
    }

    /// What no coins can buy comes first: nobody pays for the rest without knowing it.
    static OutfitUnitVariable? MissingOf(OutfitLook look) =>
        Array.Find(look.pieces, piece => !piece.Value.isUnlocked && piece.Value.unlockType != OutfitUnlockType.Coin)
            ?? Array.Find(look.pieces, piece => !piece.Value.isUnlocked);

    void Wear(params OutfitUnitVariable[] pieces)
    {
        // A look of which he owns nothing changes no clothes and makes no sound; several pieces at
        // once make one.
        if (pieces.Length == 0) return;
        foreach (var piece in pieces) outfitContainer.Wear(piece);
        playAudioEvent.Play(soundEquip);
    }

    /// A gift or a suitcase, which lay over the wardrobe, may have brought something.
    void Refresh()
    {
        if (triedLook != null)
        {
            ((OutfitLooksSheet)slots.ActiveSheet!).Fill(outfitContainer.looks, PutOn);
            MarkTabs(null);
            Show(triedLook);
        }
        if (tried == null) return;
        MarkTabs(currentOutfitType);
        Show(tried);
    }

    void Show(OutfitUnitVariable piece)
    {
        tried = piece;
        title.Variable = piece.Value.name;
        picture.SceneObject.SetActive(true);
        picture.Show(currentOutfitType, piece.Value);
        offer.Show(piece);
        TellOfLook(piece);
        ((OutfitPiecesSheet)slots.ActiveSheet!).Mark(piece, outfitContainer.Worn(currentOutfitType)!);
        Preview(piece);
    }

    void TellOfLook(OutfitUnitVariable piece)
    {
        // The first look that has the piece counts. For a locked piece the line stays hidden,
        // though its text is set all the same.
        var look = Array.Find(outfitContainer.looks, look => look.pieces.Contains(piece));
        aboutLooks.SceneObject.SetActive(piece.Value.isUnlocked && look != null);
        if (look == null) return;
        if (outfitContainer.LookCompletedBy(piece) != null) aboutLooks.Show(lookText, look.name.Value!);
        else aboutLooks.Show(goesWithText, Array.ConvertAll(Array.FindAll(look.pieces, other => other != piece), static other => other.Value.name.Value!));
    }

    void Preview(params OutfitUnitVariable[] tried) => ((OutfitPreview)preview.ActiveSheet!).Show(outfitContainer, tried);
}
