namespace Lavafall;

/// Find the card: three cards lie open, one of them the joker. They are turned over and change places, and the player
/// picks one. Any other than the joker goes into the hero's hand and wins; for the joker, the enemy comes. Where the joker
/// is wanted, it is the other way round.
/// This file deals and shuffles; CardController.Pick.cs tells what follows from the player's choice.
public sealed partial class CardController : GameComponent, IFieldHooks
{
    const int Cards = 3;
    const float SecondsUntilMusic = 1, Pause = 0.5f;

    /// From left to right.
    [Designer] CardJokerItem[] cardItems = [];
    /// Of the other cards.
    [Designer] List<Sprite> cardSprites = [];
    [Designer] Sprite cardJokerSprite;
    [Designer] Sprite backsignSprite;
    [Designer] Button buttonShuffle;
    [Designer] Text textDescription;
    [Designer] Text textPickCard;
    [Designer] TutorialHandLevelPickItem tutorialHand;
    /// Counted from 1.
    [Designer] internal int jokerCardOrder = 3;
    /// Only he wins.
    [Designer] bool isJokerWanted;
    [Designer] float timeDelayAppear = 3;
    /// A whole turn.
    [Designer] float timeFlip = 0.6f;
    [Designer] float timeSwap = 1;
    [Designer] float swapOffset = 3;
    /// How often two cards change places, and then all three.
    [Designer] int num2Swap = 3;
    [Designer] int num3Swap = 2;
    [Designer] ScriptableEventAudio sfxPlay;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;
    [Designer] Audio flipCardSound;
    [Designer] Audio drawCardSound;
    [Designer] Audio soundBG;
    [Designer] ScriptableEventAudioHandle eventPauseMusic;
    [Designer] ScriptableEventAudioHandle eventResumeMusic;

    AudioHandle backgroundSound = AudioHandle.invalid, laugh = AudioHandle.invalid;
    Sequence? sequence;
    bool isMusicPaused;

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (cardItems.Length != Cards)
            throw new ArgumentException($"cardItems has {cardItems.Length} cards, the game needs {Cards}");
        if (cardSprites.Count != Cards - 1)
            throw new ArgumentException($"cardSprites has {cardSprites.Count} faces for {Cards - 1} cards beside the joker");
        if (jokerCardOrder is < 1 or > Cards)
            throw new ArgumentException($"jokerCardOrder is {jokerCardOrder}, the places are 1 to {Cards}");
    }

    protected override void OnCreated()
    {
        buttonShuffle.OnClick.Add(Shuffle);
        EngineComponent[] later = [textDescription, textPickCard, textWin, dangerVignetteImage, buttonShuffle, tutorialHand];
        foreach (var part in later) Show(part, false);
        InitCard();
    }

    protected override void OnStarted() => After(SecondsUntilMusic, () =>
    {
        backgroundSound = sfxPlay.Raise(soundBG);
        eventPauseMusic.Raise(AudioHandle.invalid);
        isMusicPaused = true;
    });

    protected override void OnDestroyed()
    {
        sequence?.Stop();
        sfxStopEvent.Raise(laugh);
        sfxStopEvent.Raise(backgroundSound);
        if (isMusicPaused) eventResumeMusic.Raise(AudioHandle.invalid);
    }

    public void InitCard()
    {
        var faces = new List<Sprite>(cardSprites);
        faces.Insert(jokerCardOrder - 1, cardJokerSprite);
        for (var i = 0; i < Cards; i++) cardItems[i].Init(faces[i], backsignSprite, ChooseCard);
        cardItems[jokerCardOrder - 1].SetIsJokerCard();
        After(timeDelayAppear, () =>
        {
            Show(textDescription, true);
            Show(buttonShuffle, true);
            Show(tutorialHand, true);
            tutorialHand.FadeIn();
        });
    }

    public void Shuffle()
    {
        Show(textDescription, false);
        Show(buttonShuffle, false);
        tutorialHand.FadeOut();
        sfxPlay.Raise(flipCardSound);
        foreach (var card in cardItems) card.Flip(timeFlip / 2);
        sequence = Sequence.Create();
        for (var i = 0; i < num2Swap; i++) sequence.ChainDelay(timeSwap + Pause).ChainCallback(Swap2Card);
        for (var i = 0; i < num3Swap; i++) sequence.ChainDelay(timeSwap + Pause).ChainCallback(Swap3Card);
        sequence.ChainDelay(timeSwap).ChainCallback(() =>
        {
            Show(textPickCard, true);
            foreach (var card in cardItems) card.SetCanClick(true);
        });
    }

    public void Swap2Card()
    {
        var stays = Dice.Range(0, Cards);
        var (a, b) = ((stays + 1) % Cards, (stays + 2) % Cards);
        var to = new int[Cards];
        (to[stays], to[a], to[b]) = (stays, b, a);
        Move(to);
    }

    /// Each takes the place of its neighbour, all in the same direction round.
    public void Swap3Card()
    {
        var step = Dice.Range(1, Cards);
        Move([step, (1 + step) % Cards, (2 + step) % Cards]);
    }

    /// `to` has the new place of each card. Who goes right passes above, who goes left below.
    void Move(int[] to)
    {
        sfxPlay.Raise(drawCardSound);
        var before = (CardJokerItem[])cardItems.Clone();
        var places = Array.ConvertAll(before, card => card.Transform.Position);
        for (var i = 0; i < Cards; i++)
        {
            if (to[i] == i) continue;
            before[i].SwapToPosition(places[to[i]], isUp: to[i] > i, swapOffset, timeSwap);
            cardItems[to[i]] = before[i];
        }
    }

    static void Show(EngineComponent part, bool isShown) => part.SceneObject.SetActive(isShown);
}
