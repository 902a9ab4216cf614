namespace Orvane.SceneFlow;

/// The albums, and below them the chests that fill them.
public class CardCollectionPopup : Popup<CardCollectionView>;

public class CardCollectionView : View
{
    [Designer] CardContainer cards;
    [Designer] Image page;
    [Designer] LocaleTextComponent title;
    [Designer] CardItem item;

    /// A place on the page for each card, from the left top.
    [Designer] UIRect[] places;
    [Designer] Button buttonPrevious, buttonNext, buttonClaim;

    /// On the way to another page with a new card.
    [Designer] SceneObject newCard;

    /// The portrait for the full album; a tap tells how it is won.
    [Designer] Image avatar;
    [Designer] Color colorWhenLock;
    [Designer] Button buttonAvatar;
    [Designer] LocaleText albumText;

    /// What a tap on a card answers.
    [Designer] LocaleText ownedText, missingText;
    [Designer] Text textCount;

    /// What the cards are for, until the portrait is the player's.
    [Designer] SceneObject purpose;
    [Designer] CardShop shop;
    [Designer] Audio soundPage, soundReward;

    public Action? actionClose { set => ActionClose = value; }

    int album;

    public override Task Initialize()
    {
        buttonPrevious.OnClick.Add(() => Turn(-1).Forget());
        buttonNext.OnClick.Add(() => Turn(1).Forget());
        buttonClaim.OnClick.Add(Claim);
        buttonAvatar.OnClick.Add(() => AnswerBubble.Say(avatar.Transform, albumText.Value!));
        for (var i = 0; i < places.Length; i++)
        {
            var place = i;
            places[i].GetComponent<Button>()!.OnClick.Add(() => Explain(place));
        }
        shop.Opened = () => ShowSelected().Forget();
        return ShowSelected();
    }

    void Explain(int place) => AnswerBubble.Say(places[place],
        cards.albums[album].cards[place].IsUnlock ? ownedText.Fill($"{cards.coinsForDouble}") : missingText.Value!);

    Task Turn(int way)
    {
        UserData.IdCardAlbumSelect = cards.albums[(album + way + cards.albums.Length) % cards.albums.Length].Name;
        playAudioEvent.Play(soundPage);
        return ShowSelected();
    }

    /// The page that the player has turned to, or that has got a new card since.
    async Task ShowSelected()
    {
        album = Math.Max(0, Array.FindIndex(cards.albums, one => one.Name == UserData.IdCardAlbumSelect));
        await Preparation.Of(cards.albums[album].Pictures);
        if (this != null) ShowAlbum();
    }

    void ShowAlbum()
    {
        var shown = cards.albums[album];
        shown.NoteSeen();
        newCard.SetActive(Array.Exists(cards.albums, static one => one.HasNew));
        page.Sprite = shown.page;
        title.Variable = shown.name;
        for (var i = 0; i < places.Length; i++)
        {
            places[i].Clear();
            if (shown.cards[i].IsUnlock) ObjectUtils.InstantiateTemplate(item, places[i]).Show(shown.cards[i]);
        }
        avatar.Sprite = shown.avatar.icon;
        avatar.Color = shown.avatar.IsUnlock ? Color.White : colorWhenLock;
        textCount.Value = $"{shown.Count}/{shown.cards.Length}";
        purpose.SetActive(!shown.HasReward && !shown.avatar.IsUnlock);
        buttonClaim.SceneObject.SetActive(shown.HasReward);
    }

    void Claim()
    {
        cards.albums[album].ClaimReward();
        playAudioEvent.Play(soundReward);
        ShowAlbum();
    }
}
