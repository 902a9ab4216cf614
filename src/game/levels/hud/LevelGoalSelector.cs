namespace Orvane.LevelSystem;

/// The banner above the board: the level's number and goal. It comes when the board is ready and makes way when the
/// level ends or a popup needs the place. In a level of several boards it names the goal of each, and ticks it off.
public class LevelGoalSelector : GameComponent
{
    const float HiddenAbove = 500, InPart = 0.7f, SettleSeconds = 0.02f;

    /// What solves a board may also kill the hero: then nothing was done.
    const float SecondsToBeSure = 0.5f;

    [Designer] LevelType levelType;

    /// Of the level's number and its goal.
    [Designer] LocaleText numberAndGoal;
    [Designer] LocaleText HelpTheKingVariable;
    [Designer] LocaleText collectCoinVariable;
    [Designer] LocaleText defeatEnemiesVariable;
    [Designer] LocaleText openChestVariable;
    [Designer] LocaleText rescuePrincessVariable;
    /// Instead of the goals above.
    [Designer] LocaleText? customVariable;
    /// One for each board, or for each step of one.
    [Designer] LocaleText[] listCustomVariable = [];
    [Designer] ChallangeType challangeType;
    [Designer] SceneObject? alertEffect;
    [Designer] UIRect container;
    [Designer] Text titleText;
    [Designer] SceneObject tick;

    /// What a hard level pays besides.
    [Designer] HardLevels hardLevels;
    [Designer] SceneObject bonus;
    [Designer] Text textBonus;
    /// Of the coins.
    [Designer] LocaleText hardBonus;

    /// The floor of the tower that a victory brings.
    [Designer] ChessTowerContainer chessTowerContainer;
    [Designer] SceneObject floor;
    [Designer] Text textFloor;
    [Designer] LocaleText floorText;

    /// Which level the player has left out, while he tries this one for the first time.
    [Designer] SceneObject skipped;
    [Designer] Text textSkipped;
    [Designer] LocaleText skippedText;
    [Designer] BannerTags tags;
    [Designer] StringVariable typeStartLevel;
    [Designer] IntVariable levelMode;
    [Designer] IntVariable currentLevelIndex;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent, secondEvent;
    [Designer] Round round;
    [Designer] ScriptableEventNoParam replayLevelButtonClicked;
    [Designer] BoolVariable isLevelTransitionVariable;
    [Designer] bool isForceLevelTransition;
    [Designer] ScriptableEventNoParam showRatePopupEvent;
    [Designer] ScriptableEventNoParam closeRatePopupEvent;
    [Designer] float timeMoveOut = 1;

    Vector2 initialPosition;
    Tween slide;
    bool isLevelTransition;
    int phaseIndex;

    public static event Action? levelTypeHiddenEvent;

    protected override void OnCreated()
    {
        initialPosition = container.AnchoredPosition;
        Listen(showRatePopupEvent, Hide);
        Listen(closeRatePopupEvent, Show);
        LevelPhase.pinMapShownEvent += OnPinMapShown;
        LevelPhase.tryBegunEvent += ShowGoalOf;
        ContainerMultiPhaseLevel.solvedEvent += TickOff;
        SetupVisual();
        if (challangeType == ChallangeType.Hard) alertEffect.Alive()?.Copy(container.Parent);
    }

    protected override void OnEnabled()
    {
        Listen(winLevelEvent, loseLevelEvent, OnLevelEnded);
        Listen(replayLevelButtonClicked, OnLevelReplay);
        Listen(secondEvent, FollowClimb);
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), Show);
        Listen(EventDispatcher.Of(EventDispatcherName.OnShowLevelType), Show);
        Listen(EventDispatcher.Of(EventDispatcherName.OnHideLevelType), Hide);
        if (!isLevelTransition) container.SceneObject.SetActive(true);
    }

    protected override void OnDisabled() => container.SceneObject.SetActive(false);
    protected override void OnDestroyed()
    {
        LevelPhase.pinMapShownEvent -= OnPinMapShown;
        LevelPhase.tryBegunEvent -= ShowGoalOf;
        ContainerMultiPhaseLevel.solvedEvent -= TickOff;
    }

    public void SetupVisual()
    {
        if (listCustomVariable.Length > 0)
        {
            SetupVariable(listCustomVariable[Math.Min(phaseIndex, listCustomVariable.Length - 1)]);
            return;
        }
        SetupVariable(customVariable ?? levelType switch
        {
            LevelType.CollectCoin => collectCoinVariable,
            LevelType.DefeatEnemy => defeatEnemiesVariable,
            LevelType.OpenChest => openChestVariable,
            LevelType.RescuePrincess => rescuePrincessVariable,
            _ => HelpTheKingVariable,
        });
        // By then the hero has said whether he walks in.
        Tween.Delay(SettleSeconds, () =>
        {
            isLevelTransition = isLevelTransitionVariable.Value || isForceLevelTransition;
            if (isLevelTransition) container.SceneObject.SetActive(false);
        }, this);
    }

    public void SetupVariable(LocaleText goal)
    {
        var isNormal = LevelUtil.IsNormalLevel(levelMode);
        var number = isNormal ? CommonUtil.LevelNumber(currentLevelIndex) : 1;
        var coins = isNormal ? hardLevels.BonusFor(currentLevelIndex.Value) : 0;
        bonus.SetActive(coins > 0);
        textBonus.Value = hardBonus.Fill($"{coins}");
        floor.SetActive(isNormal && chessTowerContainer.IsClimbing);
        textFloor.Value = floorText.Fill($"{chessTowerContainer.CurrentLevelIndex + 1}", $"{chessTowerContainer.Floors}");
        skipped.SetActive(typeStartLevel.Value == LoseView.Skip);
        textSkipped.Value = skippedText.Fill($"{number - 1}");
        titleText.Value = "<color=black>" + numberAndGoal.Fill($"{number}", goal.Value ?? "");
        // By then the board's pins are there.
        Tween.Delay(SettleSeconds, tags.MakeWay, this);
    }

    public void Show()
    {
        if (!round.IsOpen) return;
        slide.Stop();
        container.AnchoredPosition = initialPosition + new Vector2(0, HiddenAbove);
        container.SceneObject.SetActive(true);
        slide = Tween.AnchoredPosition(container, initialPosition, timeMoveOut * InPart);
    }

    public void Hide()
    {
        slide.Stop();
        slide = Tween.AnchoredPosition(container, initialPosition + new Vector2(0, HiddenAbove), timeMoveOut)
            .OnComplete(() => levelTypeHiddenEvent?.Invoke());
    }

    public void OnLevelEnded() => Hide();

    public void OnLevelReplay()
    {
        if (isLevelTransition) Hide();
    }

    /// A level with several boards shows the next one.
    public void OnPinMapShown(int index)
    {
        ShowGoalOf(index);
        if (index > 0) Show();
    }

    void ShowGoalOf(int board)
    {
        phaseIndex = board;
        tick.SetActive(false);
        SetupVisual();
    }

    void TickOff()
    {
        var solved = phaseIndex;
        After(SecondsToBeSure, () => tick.SetActive(!round.IsLost && phaseIndex == solved));
    }

    /// The day of the climb may end while he plays.
    void FollowClimb()
    {
        if (!chessTowerContainer.IsClimbing) floor.SetActive(false);
    }
}

/// What the player has to do in a level.
public enum LevelType { HelpTheKing, CollectCoin, DefeatEnemy, OpenChest, RescuePrincess }

public enum ChallangeType { Normal, Hard }
