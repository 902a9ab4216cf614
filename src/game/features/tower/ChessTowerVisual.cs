namespace Orvane.SceneFlow;

/// The tower with the contestants. After a level they climb: the platform below them breaks, some fall with it, and the
/// others jump up. The last jump leads to the treasure.
public class ChessTowerVisual : GameComponent
{
    const float TimeToLook = 2.5f, TimeOfFall = 1.5f, TimeToGrieve = 3.5f, StepUp = 4;

    [Designer] SceneObject info, loseVisual;
    [Designer] ChessTowerWinVisual towerWinVisual;
    [Designer] ChessTowerTutorial towerTutorialVisual;

    /// From the ground to the top.
    [Designer] ChessTowerPlatform[] platforms;
    [Designer] ChessTowerBot player;
    [Designer] ChessTowerBot[] chessTowerBots;
    [Designer] Button buttonPlay, buttonClose, buttonCloseLoseVisual;
    [Designer] Text textLevel, textPlayer;

    /// Figures that fall while enough others are left.
    [Designer] int numBotDropNormal = 3;
    [Designer] float timeDelayShow = 0.5f, timeDelayJumpPlayer = 0.3f, timeJump = 1.5f, timeDelayLoseJump = 0.5f;
    [Designer] int coinsForFirstVisit;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] Audio audioBreak, audioLost, audioCheer, audioTreasure;
    [Designer] LocaleTextComponent giftOfFirstVisit;
    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;
    [Designer] ChessTowerContainer chessTowerContainer;

    AvatarUnit avatar;
    bool isHurried;

    /// The player wants the next level.
    public event Action? Played;

    /// He has seen the end of his run.
    public event Action? Finished;

    protected override void OnCreated()
    {
        buttonPlay.OnClick.Add(() => Played?.Invoke());
        buttonCloseLoseVisual.OnClick.Add(() => Finished?.Invoke());
    }

    /// The last climb comes first if the player has not seen it yet, then the end of the run.
    public void Show(AvatarUnit avatarOfPlayer)
    {
        avatar = avatarOfPlayer;
        SceneObject.Come();
        var tower = chessTowerContainer;
        var floor = Math.Max(tower.PreviousLevelIndex, tower.CurrentLevelIndex - 1);
        SetUp(floor);
        buttonPlay.SceneObject.SetActive(tower.IsPLaying);
        if (floor != tower.CurrentLevelIndex) StartRoutine(Climb(floor, tower.CurrentLevelIndex));
        else if (tower.IsLose) ShowLose();
        else if (tower.IsWin || tower.IsMaxLevel) ShowPrize();
        else if (!tower.IsShowTutorial) ShowTutorial();
    }

    void SetUp(int floor)
    {
        var contestants = chessTowerContainer.ContestantsAt(floor);
        ShowFloor(floor);
        ShowContestants(contestants);
        for (var i = 0; i < floor; i++) platforms[i].SceneObject.SetActive(false);
        for (var i = floor; i < platforms.Length; i++) platforms[i].ShowCoins(i > floor ? chessTowerContainer.CoinsFor(i) : 0);
        player.Wear(avatar);
        player.StandOn(platforms[floor].Place);
        player.SceneObject.SetActive(!chessTowerContainer.IsLose);
        var saved = chessTowerContainer.AvatarSaveUnit;
        for (var i = 0; i < chessTowerBots.Length; i++)
        {
            var bot = chessTowerBots[i];
            bot.Wear(i < saved.Length ? saved[i] : avatar);
            bot.StandOn(PlaceOn(platforms[floor], i));
            bot.SceneObject.SetActive(i < contestants - 1);
        }
    }

    IEnumerator Climb(int from, int to)
    {
        var hasWon = !chessTowerContainer.IsLose;
        var (before, after) = (chessTowerContainer.ContestantsAt(from), chessTowerContainer.ContestantsAt(to));
        var (left, next) = (platforms[from], platforms[to]);
        var coins = chessTowerContainer.PayFloors();
        chessTowerContainer.PreviousLevelIndex = to;
        buttonPlay.SceneObject.SetActive(false);
        buttonClose.SceneObject.SetActive(false);
        isHurried = false;
        yield return Pause(timeDelayShow);

        ShowFloor(hasWon ? to : from);
        Tween.Custom(before, after, timeJump, count => ShowContestants((int)count), this);
        if (hasWon) player.JumpTo(next.Place, timeJump);
        else
        {
            player.SceneObject.SetActive(true);
            Drop(player, left, from);
        }
        yield return Pause(timeDelayJumpPlayer);

        var jumping = Math.Min(after - 1, chessTowerBots.Length - numBotDropNormal);
        for (var i = 0; i < chessTowerBots.Length; i++)
            if (i < jumping) chessTowerBots[i].JumpTo(PlaceOn(next, i), timeJump);
            else Drop(chessTowerBots[i], left, from);
        left.Break();
        if (from > 0) playAudioEvent.Play(audioBreak);
        if (coins > 0) After(timeJump, () => fxCoinSpawnEvent.Raise(player.Transform.Position2D, coins));
        yield return Pause(hasWon ? TimeToLook : TimeOfFall);

        if (!hasWon)
        {
            ShowLose();
            playAudioEvent.Play(audioLost);
            After(TimeToGrieve, () => Finished?.Invoke());          // whither he has chosen; who is in a hurry taps
        }
        else if (chessTowerContainer.IsMaxLevel) ShowPrize();
        else
        {
            buttonPlay.SceneObject.SetActive(true);
            buttonClose.SceneObject.SetActive(true);
        }
    }

    /// Over at once, with all that follow, when the player has tapped.
    IEnumerator Pause(float seconds)
    {
        var end = Time.Now + seconds;
        yield return Wait.Until(() => (isHurried |= Pointer.WentDown) || Time.Now >= end);
    }

    /// From the ground nobody falls: it takes them along.
    void Drop(ChessTowerBot figure, ChessTowerPlatform from, int floor)
    {
        figure.Fade(timeDelayLoseJump);
        if (floor == 0)
        {
            ChessTowerPlatform.Sink(figure.Transform);
            return;
        }
        var aside = Dice.Range(-2 * from.Room, 2 * from.Room);
        After(timeDelayLoseJump, () => figure.FallTo(from.Place + new Vector2(aside, -500), TimeOfFall));
    }

    /// Beside and behind the player, who stands in the middle.
    Vector2 PlaceOn(ChessTowerPlatform platform, int order)
    {
        var part = (order / 2 + 1f) / ((chessTowerBots.Length + 1) / 2);
        return platform.Place + new Vector2(order % 2 == 0 ? part : -part, 0) * platform.Room
            + new Vector2(Dice.Range(-5f, 5f), (order + 1) * StepUp);
    }

    void ShowFloor(int floor) => textLevel.Value = $"{floor}/{platforms.Length - 1}";
    void ShowContestants(int count) => textPlayer.Value = $"{count}/{chessTowerContainer.NumPlayerMatch}";

    /// He has seen himself fall, and only reads when the next climb begins.
    void ShowLose()
    {
        info.SetActive(false);
        buttonClose.SceneObject.SetActive(false);
        loseVisual.SetActive(true);
    }

    /// Also for who left before he saw it: the coins come once.
    void ShowPrize()
    {
        var isNew = !chessTowerContainer.IsWin;
        if (isNew) chessTowerContainer.Win();
        info.SetActive(false);
        buttonPlay.SceneObject.SetActive(false);
        buttonClose.SceneObject.SetActive(false);
        if (isNew)
        {
            playAudioEvent.Play(audioCheer);
            playAudioEvent.Play(audioTreasure);
        }
        towerWinVisual.Show(avatar, chessTowerContainer, isNew, () => Finished?.Invoke());
    }

    void ShowTutorial()
    {
        chessTowerContainer.IsShowTutorial = true;
        UserData.AddCoin(coinsForFirstVisit);
        buttonPlay.SceneObject.SetActive(false);
        towerTutorialVisual.Show(() =>
        {
            buttonPlay.SceneObject.SetActive(true);
            Played?.Invoke();
        });
        giftOfFirstVisit.UpdateArgs($"{coinsForFirstVisit}");
        fxCoinSpawnEvent.Raise(giftOfFirstVisit.Transform.Position2D, coinsForFirstVisit);
    }
}
