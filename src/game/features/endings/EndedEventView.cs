namespace Orvane.UI;

/// Things have run out while the player was elsewhere: how far he has come in each, and what he has got for it. Below that
/// is who has raided his village; a tap leads to theirs.
public class EndedEventPopup : Popup<EndedEventView>;

public class EndedEventView : View
{
    const int MostRows = 4, MostRaids = 2, MostRaidsBelowAllRows = 1;

    [Designer] Transform rows;
    [Designer] EndedEventRow rowTemplate;
    [Designer] EndedEvents endedEvents;

    [Designer] VillageNewsRow raidTemplate;

    /// For those that have no row: how many, and what all have taken.
    [Designer] LocaleTextComponent textMoreRaids;
    [Designer] VillageAttackSystem systemAttack;
    [Designer] VillageAttack villageAttack;
    [Designer] KingdomContainer kingdomContainer;
    [Designer] AvatarContainer avatarContainer;
    [Designer] string pageKingdom = "kingdom_page";

    /// For who hasn't got it yet: then home is free.
    [Designer] GiftOfToday gift;
    [Designer] Button buttonContinue;
    [Designer] DailyRewards dailyRewards;
    [Designer] Home home;
    [Designer] string popupGift = "DailyRewardPopup";

    List<EndedEvent> told = [];

    public override Task Initialize()
    {
        told = endedEvents.Take(MostRows);
        foreach (var ended in told) ObjectUtils.InstantiateTemplate(rowTemplate, rows).Init(ended);
        ShowRaids();
        var hasGift = !dailyRewards.IsClaimedToday && home.IsOpen(popupGift) && PopupContainer.Main.Popups.Count == 0;
        gift.SceneObject.SetActive(hasGift);
        buttonContinue.SceneObject.SetActive(!hasGift);
        // Below what has ended
        gift.Transform.SetAsLastSibling();
        buttonContinue.Transform.SetAsLastSibling();
        if (hasGift) gift.Offer(LeaveWithGift);
        return Task.CompletedTask;
    }

    void ShowRaids()
    {
        if (systemAttack.News is not { Count: > 0 } raids) return;
        var shown = Math.Min(told.Count < MostRows ? MostRaids : MostRaidsBelowAllRows, raids.Count);
        foreach (var raid in raids.GetRange(0, shown))
            ObjectUtils.InstantiateTemplate(raidTemplate, rows).Init(raid, avatarContainer.At(raid.Avatar), StrikeBack);
        if (raids.Count == shown) return;
        var taken = 0;
        foreach (var raid in raids) taken += raid.PointsTaken;
        textMoreRaids.UpdateArgs($"{raids.Count - shown}", $"{taken}");
        textMoreRaids.SceneObject.SetActive(true);
        textMoreRaids.Transform.SetAsLastSibling();
    }

    public override void CloseByPlayer()
    {
        systemAttack.NoteRead();
        base.CloseByPlayer();
    }

    /// When home comes anew while the player is still away, it tells him together with what has ended since.
    protected override void OnDestroyed()
    {
        if (Absence.IsLong) endedEvents.PutBack(told);
    }

    void StrikeBack(VillageRaid raid)
    {
        villageAttack.FindRaider(raid);
        kingdomContainer.Wish = KingdomWish.Attack;
        if (gift.SceneObject.ActiveSelf) home.GreetAtReturn();
        home.Show(pageKingdom);
        CloseByPlayer();
    }

    /// A big box that has come with it opens as soon as this popup has gone.
    void LeaveWithGift()
    {
        if (dailyRewards.IsBigReward) home.Show(popupGift);
        CloseByPlayer();
    }
}

/// One of them.
public class EndedEventRow : GameComponent
{
    [Designer] Image picture;
    [Designer] Text textName;
    [Designer] LocaleTextComponent textPlace;
    [Designer] SceneObject prize;
    [Designer] readonly Dictionary<EndedKind, Sprite> pictures;

    /// Instead, for the first places among others.
    [Designer] readonly Sprite[] medals = [];

    /// With a place for that of the player, and one for the last.
    [Designer] readonly Dictionary<EndedKind, LocaleText> places;
    [Designer] readonly Dictionary<ETypeResource, Text> amounts;

    /// Instead, for who lacked something for more: also how much.
    [Designer] readonly Dictionary<EndedKind, LocaleText> nearMisses;

    public void Init(EndedEvent ended)
    {
        var hasMedal = ended.Kind is EndedKind.Season or EndedKind.Race && ended.Place <= medals.Length;
        var isCutOff = ended.Missing > 0 || ended.Kind == EndedKind.Tower && ended.Place < ended.Of;
        (picture.Sprite, textName.Value) = (hasMedal ? medals[ended.Place - 1] : pictures[ended.Kind], ended.Name);
        textPlace.Show((isCutOff ? nearMisses : places)[ended.Kind], $"{ended.Place}", $"{ended.Of}", $"{ended.Missing}");
        prize.SetActive(ended.Prize.Count > 0);
        foreach (var (kind, text) in amounts)
        {
            var amount = ended.Prize.GetValueOrDefault(kind);
            text.SceneObject.SetActive(amount > 0);
            text.Value = $"+{amount}";
        }
    }
}
