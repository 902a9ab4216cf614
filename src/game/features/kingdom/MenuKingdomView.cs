namespace Orvane.SceneFlow;

/// The kingdom's page: a map with all villages, and the ways to build, to attack, to the news, the ranking and the chest
/// of the day. Guides show each of them once, one after the other.
public class MenuKingdomView : MenuSwapView
{
    const string AttackGuide = "IS_SHOW_TUTORIAL_KINGDOM_ATTACK";
    const string RulesKey = "kingdom_rules_shown";

    /// Of the guide's hand, from the middle of a village, in world units.
    static readonly Vector3 belowName = new(0.3f, -1.1f, 0);

    [Designer] VillageAttackSystem systemAttack;
    [Designer] KingdomContainer kingdomContainer;
    [Designer] KingdomSeason kingdomSeason;
    [Designer] BoolVariable remoteConfigIsSettled;

    /// In the order of the villages; there may be more of them.
    [Designer] VillageItem[] listVillageItem;
    [Designer] string popupVillage = "village_popup", popupVillageChestOpen = "VillageChestOpenPopup", popupEnded = "EndedEventPopup";
    [Designer] string pageHome = "home";
    [Designer] LocaleText completeFirstText;

    /// Of the latest raid: with a shield, without, and when there was nothing to take.
    [Designer] LocaleText raidHeldText, raidLostText, raidVainText;
    [Designer] Button buttonBuild, buttonAttack, buttonRank, buttonNews, buttonInfo, buttonDailyChest;
    [Designer] Transform flag;
    [Designer] VillageHorseFlag horse;
    [Designer] ButtonTutorial menuKingdomTutorial;
    [Designer] LocaleText guideBuildText, guideAttackText, guideNewVillageText;
    [Designer] VillageGetRankData villageGetRankData;
    [Designer] SceneObject Info;
    [Designer] Home home;

    /// Where the hand has pointed last since he came to this page. Who taps something else finds it again when he comes back.
    Button? pointedAt;

    static PopupContainer Popups => PopupContainer.Main;

    public override void Setup()
    {
        buttonAttack.OnClick.Add(OnClickButtonAttack);
        buttonBuild.OnClick.Add(OnClickButtonBuild);
        buttonNews.OnClick.Add(OnClickButtonNews);
        buttonRank.OnClick.Add(OnClickButtonRank);
        buttonInfo.OnClick.Add(OnClickButtonInfo);
        buttonDailyChest.OnClick.Add(OnClickButtonDailyChest);
        kingdomContainer.UpdateNewVillage();
        ShowMap();
    }

    /// What the player earns counts for the season of the remote service: it is not decided before that has answered.
    public override void SetupWhenComplete()
    {
        StopAllRoutines();
        pointedAt = null;
        Newest.IsShow = true;           // that it is his was told when it happened, or isn't news any more
        StartRoutine(Stay());
    }

    IEnumerator Stay()
    {
        while (!remoteConfigIsSettled.Value) yield return null;
        kingdomSeason.Continue();
        systemAttack.CheckBeingAttacked();
        var season = DateTime.MinValue;
        ShowRank();
        if (kingdomContainer.Wish != KingdomWish.None) FulfilWish();
        else if (!KingdomContainer.IsKnown && !Data.Load(RulesKey, false))
        {
            Data.Save(RulesKey, true);
            OnClickButtonInfo();
        }
        else if (systemAttack.News is [var raid] && !kingdomSeason.HasResult) TellRaid(raid);       // several stand in the news
        while (true)
        {
            yield return Wait.Seconds(0.25f);
            if (season != kingdomSeason.Start) ShowRank();
            if (!IsFree) continue;
            if (kingdomSeason.HasResult) home.Show(popupEnded);      // else he wonders where his points are
            else ShowNextGuide();
        }

        void ShowRank()
        {
            season = kingdomSeason.Start;
            villageGetRankData.InternalInit();
        }
    }

    void TellRaid(VillageRaid raid)
    {
        AnswerBubble.Say(buttonNews.Transform, (raid.IsBlocked ? raidHeldText : raid.PointsTaken > 0 ? raidLostText : raidVainText)
            .Fill(raid.Name, $"{raid.PointsTaken}"));
        systemAttack.NoteRead();
    }

    /// Who comes for something needs no guides. Who came only to build is back at home afterwards.
    void FulfilWish()
    {
        KingdomContainer.IsKnown = true;
        if (kingdomContainer.Wish == KingdomWish.Attack) OnClickButtonAttack();
        else OpenVillage(kingdomContainer.CurrentVillageData, () =>
        {
            ShowMap();
            home.Show(pageHome);
        });
        kingdomContainer.Wish = KingdomWish.None;
    }

    /// The player sees the whole page, and nothing else wants his attention.
    bool IsFree => !menuKingdomTutorial.IsShown && !horse.IsRiding && !Info.ActiveSelf
        && Popups is { IsInTransition: false, Popups.Count: 0 } && MathF.Abs(Transform.Position.X) < 0.01f;

    void ShowNextGuide()
    {
        if (!KingdomContainer.IsKnown) PointAt(buttonBuild, buttonBuild.SceneObject, guideBuildText);
        else if (kingdomContainer.IsBegun && !Data.Load(AttackGuide, false)) PointAt(buttonAttack, buttonAttack.SceneObject, guideAttackText);
        else if (!Newest.IsShow)
        {
            Newest.IsShow = true;
            var village = listVillageItem[kingdomContainer.CurrentVillageIndex];
            PointAt(village.buttonClick, village.SceneObject, guideNewVillageText, belowName);
        }
    }

    VillageData Newest => kingdomContainer.CurrentVillageData;

    void PointAt(Button button, SceneObject highlighted, LocaleText words, Vector3 handOffset = default)
    {
        if (pointedAt == button) return;
        pointedAt = button;
        menuKingdomTutorial.ShowButtonTutorial(button, highlighted, words, handOffset);
    }

    void ShowMap()
    {
        var villages = kingdomContainer.ListVillageData;
        for (var i = 0; i < listVillageItem.Length; i++)
            if (i < villages.Length) listVillageItem[i].Init(villages[i], OnClickVillageItem, OnClickLockItem);
            else listVillageItem[i].Init();
        var newest = listVillageItem[kingdomContainer.CurrentVillageIndex].PositionFlag;
        flag.Position = newest;
        horse.SetupPosition(newest);
    }

    /// The player has completed a village, and rides on.
    public void ShowUpdateNextRoom()
    {
        kingdomContainer.UpdateNewVillage();
        ShowMap();
    }

    public void OnClickVillageItem(VillageData village) => OpenVillage(village, ShowMap);

    void OpenVillage(VillageData village, Action closed)
    {
        village.IsShow = true;
        Open(view => view.Init(village, ShowUpdateNextRoom, closed));
    }

    public void OnClickLockItem(VillageData village) =>
        AnswerBubble.Say(listVillageItem[Array.IndexOf(kingdomContainer.ListVillageData, village)].Transform,
            completeFirstText.Fill(kingdomContainer.PreviousVillage(village).VillageName.Value!));

    public void OnClickButtonBuild() => OnClickVillageItem(kingdomContainer.CurrentVillageData);
    public void OnClickButtonAttack()
    {
        // Nobody has to show him the way any more
        Data.Save(AttackGuide, true);
        KingdomContainer.IsKnown = true;
        Open(view => view.ShowAttackView());
    }

    public void OnClickButtonNews() => Open(view => view.ShowNews());
    public void OnClickButtonRank() => Open(view => view.ShowRank());
    public void OnClickButtonInfo() => Info.Come();
    public void OnClickButtonDailyChest() => home.Show(popupVillageChestOpen);

    void Open(Action<VillageView> show) =>
        Popups.TryPush<VillagePopup>(popupVillage, popup => show(popup.View));
}
