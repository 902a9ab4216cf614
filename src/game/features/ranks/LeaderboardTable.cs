using System.Linq;
using Lavafall.Online;
using Orvane.SignIn;

namespace Orvane.UI;

/// Two leaderboards under tabs, page by page. The screen around it lets the player in and says what went wrong. What is known
/// of a table is there at once; the answer of the service takes its place. Whatever is pressed meanwhile, only the latest
/// request draws.
public class LeaderboardTable : GameComponent
{
    static readonly Vector3 small = new(0.92f), large = new(1.04f, 1.06f, 1);

    [Designer] string allTimeTableId = "ALL_TIME_RANK", weeklyTableId = "WEEKLY_RANK";
    [Designer] CountryCollection countryCollection;
    [Designer] AvatarContainer avatarContainer;
    [Designer] IntroducingContainer introducingContainer;
    [Designer] IntVariable currentLevel;

    [Designer] Button buttonNextPage, buttonPreviousPage, buttonAllTimeRank, buttonWeeklyRank;
    [Designer] Text textAllTime, textWeekly;

    /// Above the rows: the player, with a way to a name, which nobody needs to look on.
    [Designer] Image imageOwn;
    [Designer] LocaleText youText;
    [Designer] Button buttonGiveName;
    [Designer] string popupRename = "RenamePopup";

    /// Beside him whom he overtakes next, and how many wins that takes.
    [Designer] Image imageNext;
    [Designer] LocaleTextComponent textNext;
    [Designer] Sprite cup;
    [Designer] LocaleText nextText, firstText;

    [Designer] Sprite spriteCurrentTab, spriteNormalTab;
    [Designer] Color colorNormalTab = Color.White;
    [Designer] LocaleTextComponent localeTextRank, localeTextCurrentPage;

    /// All that is known of a table; its rows; what lies over it while something is fetched; and the words for a table
    /// with few players.
    [Designer] SceneObject rootLeaderboard, contentSlot, block, invitation;

    /// What it says to who is alone, and to a few.
    [Designer] LocaleTextComponent textInvitation;
    [Designer] LocaleText aloneText, fewText;

    /// What the scores count.
    [Designer] readonly LocaleTextComponent[] textUnits = [];
    [Designer] LocaleText levelText, winsText;

    /// In place of a rank that no win has earned yet.
    [Designer] LocaleText rankText, noWinsText;
    [Designer] readonly LeaderboardElementView[] slots = [];
    [Designer] readonly Sprite[] medals = [];

    /// From the place of a row (0 to 1) to the seconds until the next one comes.
    [Designer] Curve displayRankCurve;

    [Designer] readonly LeaderboardElementColor colorRank1 = new(new(1, 0.82f, 0), new(0.47f, 0.31f, 0));
    [Designer] readonly LeaderboardElementColor colorRank2 = new(new(0.79f, 0.84f, 0.91f), new(0.18f, 0.31f, 0.48f));
    [Designer] readonly LeaderboardElementColor colorRank3 = new(new(0.8f, 0.59f, 0.31f), new(0.4f, 0.25f, 0.1f));
    [Designer] readonly LeaderboardElementColor colorRankYou = new(new(0.47f, 0.76f, 0.92f), new(0.08f, 0.27f, 0.42f));
    [Designer] readonly LeaderboardElementColor colorOutRank = new();

    RankedPlayers players;

    /// The rows that are there.
    List<Entry> page = [];
    ELeaderboardTab tab;
    RoutineHandle? rows;
    int latest;
    bool isBusy, isShown, hasName;

    /// Lets the player in: signs him in and sends his name. False without one that the service takes: he only looks on.
    public Func<Task<bool>> Enter { get; set; }

    /// The player has to be told. Whether he sees a table all the same.
    public Action<bool> Failed { get; set; }

    protected override void OnCreated()
    {
        players = new(new(allTimeTableId, slots.Length), new(weeklyTableId, slots.Length), introducingContainer);
        buttonNextPage.OnClick.Add(() => OnButtonNextPagePressed().Forget());
        buttonPreviousPage.OnClick.Add(OnButtonPreviousPagePressed);
        buttonAllTimeRank.OnClick.Add(() => Show(ELeaderboardTab.AllTime));
        buttonWeeklyRank.OnClick.Add(() => Show(ELeaderboardTab.Weekly));
        buttonGiveName.OnClick.Add(() => RankedName.Ask(popupRename, GoOnWithName).Forget());
        rootLeaderboard.SetActive(false);
    }

    /// Rows that were still coming when the player left would be missing.
    protected override void OnEnabled()
    {
        page = [];
        if (isShown && !isBusy) Refresh();
    }

    /// Nothing happens while a table is there or on its way, unless it is that of last week.
    public void ShowIfMissing()
    {
        if (!isBusy && (!isShown || players.IsOld(tab, CommonUtil.LevelNumber(currentLevel)))) Show(tab);
    }

    public void Show(ELeaderboardTab tab)
    {
        this.tab = tab;
        var isAllTime = tab == ELeaderboardTab.AllTime;
        buttonAllTimeRank.GetComponent<Image>()!.Sprite = isAllTime ? spriteCurrentTab : spriteNormalTab;
        buttonWeeklyRank.GetComponent<Image>()!.Sprite = isAllTime ? spriteNormalTab : spriteCurrentTab;
        textAllTime.Color = isAllTime ? Color.White : colorNormalTab;
        textWeekly.Color = isAllTime ? colorNormalTab : Color.White;
        foreach (var unit in textUnits) unit.Variable = isAllTime ? levelText : winsText;
        Load().Forget();
    }

    void GoOnWithName(bool isCancel)
    {
        if (isCancel || this == null) return;
        players.Forget();
        Show(tab);
    }

    async Task Load()
    {
        var (wanted, level) = (tab, CommonUtil.LevelNumber(currentLevel));
        hasName = UserData.GetCurrentName() != "";
        isShown = players.Recall(wanted, level);
        if (isShown) Refresh();
        rootLeaderboard.SetActive(isShown);
        var request = Begin(isSeen: !isShown);
        var isDone = await Try(async () =>
        {
            hasName = await Enter();
            if (IsLatest(request)) await players.Enter(wanted, level, hasName).InTime();
        });
        if (!IsLatest(request)) return;
        isBusy = false;
        block.SetActive(false);
        if (isDone) Refresh();
        else if (!isShown) Failed(false);
    }

    /// The last page that is held comes with the players behind it, so that there is always a next one to press.
    async Task OnButtonNextPagePressed()
    {
        buttonNextPage.Interactable = false;
        var data = players.Of(tab);
        data.currentPage++;
        if (data.IsOnLastHeldPage)
        {
            contentSlot.SetActive(false);
            var request = Begin(isSeen: true);
            var isDone = await Try(() => RankedPlayers.FetchMore(data).InTime());
            if (!IsLatest(request)) return;
            if (!isDone) Failed(true);
        }
        Refresh();
    }

    void OnButtonPreviousPagePressed()
    {
        buttonPreviousPage.Interactable = false;
        players.Of(tab).currentPage--;
        Refresh();
    }

    int Begin(bool isSeen)
    {
        isBusy = true;
        block.SetActive(isSeen);
        return ++latest;
    }

    bool IsLatest(int request) => this != null && request == latest;

    static async Task<bool> Try(Func<Task> work)
    {
        try
        {
            await work();
            return true;
        }
        catch (OnlineException failure)
        {
            Log.Warning($"The leaderboard can't be shown: {failure.Message}");
            return false;
        }
    }

    void Refresh()
    {
        (isShown, isBusy) = (true, false);
        latest++;       // what is still on its way comes too late
        var data = players.Of(tab);
        buttonNextPage.Interactable = buttonPreviousPage.Interactable = true;
        ShowOwn(data);
        localeTextCurrentPage.SceneObject.SetActive(data.pageCount > 1);
        localeTextCurrentPage.UpdateArgs($"{data.currentPage + 1}");
        buttonPreviousPage.SceneObject.SetActive(data.currentPage != 0);
        buttonNextPage.SceneObject.SetActive(data.currentPage < data.pageCount - 1);
        invitation.SetActive(data.entries.Count <= slots.Length / 2);
        textInvitation.Variable = data is { Own.Score: > 0, entries.Count: 1 } ? aloneText : fewText;
        rootLeaderboard.SetActive(true);
        contentSlot.SetActive(true);
        block.SetActive(false);
        ShowRows(data.Page());
    }

    void ShowOwn(LeaderboardData data)
    {
        imageOwn.Sprite = avatarContainer.AvatarCurrentIcon;
        buttonGiveName.SceneObject.SetActive(!hasName);
        localeTextRank.SceneObject.SetActive(data.myRank >= 0);
        localeTextRank.Variable = data.Own is { Score: 0 } ? noWinsText : rankText;
        localeTextRank.UpdateArgs($"{data.myRank + 1}");

        var next = data.Next;
        imageNext.Sprite = next == null ? cup : PictureOf(next);
        textNext.Variable = next != null ? nextText : data.myRank == 0 ? firstText : fewText;
        if (next != null) textNext.UpdateArgs(NameOf(next), $"{next.Score - data.Own!.Score}");
    }

    string OwnName => UserData.GetCurrentName() is not "" and var name ? PlayerNames.Shown(name) : youText.Value!;

    /// One after the other, unless they are there already.
    void ShowRows(List<Entry> page)
    {
        if (page.SequenceEqual(this.page)) return;
        rows?.Stop();
        foreach (var slot in slots) slot.SceneObject.SetActive(false);
        // A page that the player has left meanwhile gets its rows when he comes back.
        if (!SceneObject.ActiveInHierarchy) return;
        this.page = page;
        rows = StartRoutine(PageSetup(page));
    }

    IEnumerator PageSetup(List<Entry> page)
    {
        for (var i = 0; i < page.Count; i++)
        {
            ShowRow(slots[i], page[i]);
            yield return Wait.Seconds(displayRankCurve.At((float)i / page.Count));
        }
    }

    /// Who has no points has no place yet.
    void ShowRow(LeaderboardElementView slot, Entry entry)
    {
        var rank = entry.Score > 0 ? entry.Rank + 1 : 0;
        var isYou = entry == players.Of(tab).Own;
        var country = PlayerNames.Split(entry.Name).Country;
        slot.Init(rank, country == null ? null : countryCollection.Get(country).icon, isYou ? OwnName : NameOf(entry), entry.Score,
            ColorDivision(rank, isYou), isYou, isYou ? avatarContainer.AvatarCurrentIcon : PictureOf(entry),
            RankRow.MedalOf(rank, medals));
        slot.SceneObject.SetActive(true);
        Tween.StopAll(slot.Transform);
        slot.Transform.LocalScale = small;
        Sequence.Create()
            .Chain(Tween.Scale(slot.Transform, large, new(0.2f) { Ease = Ease.OutQuad }))
            .Chain(Tween.Scale(slot.Transform, Vector3.One, new(0.15f) { Ease = Ease.InQuad }));
    }

    /// In the language of now.
    string NameOf(Entry entry) => FacesInRanks.Find(entry, introducingContainer)?.nameText.Value
        ?? PlayerNames.Shown(PlayerNames.Split(entry.Name).Name);

    Sprite PictureOf(Entry entry) => FacesInRanks.Find(entry, introducingContainer)?.icon
        ?? avatarContainer.AvatarRandomIconWithLevel(entry.Score);

    LeaderboardElementColor ColorDivision(int rank, bool isYou) => isYou ? colorRankYou : rank switch
    {
        1 => colorRank1,
        2 => colorRank2,
        3 => colorRank3,
        _ => colorOutRank,
    };
}
