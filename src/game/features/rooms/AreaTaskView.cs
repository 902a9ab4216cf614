namespace Orvane.UI;

/// The room that the player furnishes, with everything that it still lacks. A tap chooses a piece, and only the chosen one can be
/// bought: none is chosen for him, or a first tap on it would pay. With the last piece the room is complete: he admires it, and
/// home goes on with the chest and the next room.
public class AreaTaskPopup : Popup<AreaTaskView>
{
    public override void DidPushEnter() => view.TellOfAd();
}

public class AreaTaskView : View
{
    /// Of the play button.
    const float HeightWithoutShop = -860;

    const string ToldOfAd = "is_told_chest_costs_ad";

    [Designer] LocaleTextComponent title;

    /// What the last piece brings.
    [Designer] SceneObject prize;
    [Designer] LocaleTextComponent textPrize;
    [Designer] LocaleText prizeForAdText, costsAdText;

    /// Beside that, something to wear.
    [Designer] SceneObject gift;
    [Designer] Image pictureOfGift;

    /// Above the shop; a complete room fills the screen, and the king has moved in.
    [Designer] UIRect roomPlace, king;
    [Designer] Transform shop;
    [Designer] AreaTaskItem itemTemplate;
    [Designer] Button buttonPlay, buttonNewArea;

    /// On the way on, when it leads to a village.
    [Designer] LocaleTextComponent textNewArea;
    [Designer] LocaleText newVillageText;

    /// There is nothing more to build anywhere.
    [Designer] SceneObject allRoomsDone;
    [Designer] ParticleSystem dust;
    [Designer] Celebration celebration;

    [Designer] DecorContainer decorContainer;
    [Designer] AfterRooms afterRooms;
    [Designer] Home home;
    [Designer] string popupNewArea = "NewAreaPopup";
    [Designer] ScriptableEventNoParam goToGameplayFromMenuEvent;
    [Designer] Audio soundBuild, soundComplete;

    List<DecorPiece> pieces;
    readonly List<AreaTaskItem> items = [];

    /// The one that is furnished now, unless the player wants to see another one again.
    public DecorRoomData? Room { get; set; }

    public override Task Initialize()
    {
        DecorContainer.IsKnown = true;
        Room ??= decorContainer.CurrentRoomData;
        title.Variable = Room.Title;
        pieces = Room.scene.Copy(roomPlace).GetComponentsInChildren<DecorPiece>();
        foreach (var piece in Room.listDecorItemData)
        {
            var item = ObjectUtils.InstantiateTemplate(itemTemplate, shop);
            item.Init(PieceOf(piece), Buy, Choose);
            items.Add(item);
        }
        foreach (var piece in pieces) piece.Tapped = data => Choose(items.Find(item => item.Piece.Data == data)!);
        buttonPlay.OnClick.Add(() => Leave(goToGameplayFromMenuEvent.Raise));
        buttonNewArea.OnClick.Add(() => Leave(() => home.Show(popupNewArea)));
        var isCurrent = Room == decorContainer.CurrentRoomData;
        var hasVillage = afterRooms.Village != null;
        buttonNewArea.SceneObject.SetActive(isCurrent && (decorContainer.IsNewRoomReady || hasVillage));
        if (hasVillage) textNewArea.Variable = newVillageText;
        allRoomsDone.SetActive(isCurrent && decorContainer.AreAllComplete && !hasVillage);
        textPrize.Show(decorContainer.CostsAd ? prizeForAdText : textPrize.Variable, $"{decorContainer.coinsForRoom}");
        prize.SetActive(!Room.IsGetReward);
        gift.SetActive(Room.gift != null);
        pictureOfGift.Sprite = Room.gift?.Value.skinSprite;
        king.AnchoredPosition = Room.kingPlace;
        king.SetAsLastSibling();
        king.SceneObject.SetActive(Room.IsGetReward);
        if (Room.IsGetReward) FillScreen(0);
        return Task.CompletedTask;
    }

    /// Once, before he pays for the first room in which the chest isn't a present any more.
    internal void TellOfAd()
    {
        if (!decorContainer.CostsAd || Room!.IsGetReward || Data.Load(ToldOfAd, false)) return;
        Data.Save(ToldOfAd, true);
        AnswerBubble.Say(prize.Transform, costsAdText.Value!);
    }

    DecorPiece PieceOf(DecorUnitVariable data) => pieces.Find(piece => piece.Data == data)
        ?? throw new InvalidOperationException($"{Room!.scene.Name} has no place for {data.Name}.");

    /// Home does it as soon as this popup has gone.
    void Leave(Action next)
    {
        next();
        CloseByPlayer();
    }

    void Choose(AreaTaskItem item)
    {
        foreach (var one in items) one.Show(isChosen: one == item);
        foreach (var piece in pieces)
            if (piece.Data == item.Piece.Data) piece.ShowItself();
            else piece.Show();
    }

    void Buy(AreaTaskItem item)
    {
        if (!decorContainer.Buy(item.Piece.Data)) return;
        item.Show(isChosen: false);
        playAudioEvent.Play(soundBuild);
        foreach (var piece in pieces)
            if (piece.Data == item.Piece.Data) piece.Arrive();
        dust.Transform.Position = item.Piece.Transform.Position;
        dust.Play();
        if (Room!.IsGetReward) Celebrate();
    }

    void Celebrate()
    {
        playAudioEvent.Play(soundComplete);
        buttonPlay.SceneObject.SetActive(false);
        prize.SetActive(false);
        celebration.Begin(ShowGift);
        FillScreen(0.6f);
        king.SceneObject.SetActive(true);
        king.LocalScale = Vector3.Zero;
        Tween.Scale(king, 1, new(0.5f) { Ease = Ease.OutBack });
    }

    /// Once the room has been admired.
    void ShowGift()
    {
        if (Room!.gift is { } won) WonOutfitShow.Open(won, CloseByPlayer);
        else CloseByPlayer();
    }

    void FillScreen(float seconds)
    {
        shop.SceneObject.Go();
        Tween.Scale(roomPlace, 1, seconds);
        Tween.AnchoredPosition(roomPlace, Vector2.Zero, seconds);
        Tween.AnchoredPositionY((UIRect)buttonPlay.Transform, HeightWithoutShop, seconds);
    }
}
