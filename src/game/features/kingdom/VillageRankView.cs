using Lavafall.Online;

namespace Orvane.SceneFlow;

/// The season's ranking. Who has no name yet is asked for it first. Without the service the player stands among his
/// rivals. When the season ends meanwhile, he is told so, and sees the next one.
public class VillageRankView : EverySecond
{
    /// So many rows stand above the player's own one when the ranking opens.
    const int RowsAbove = 5;

    [Designer] UIRect rows;

    /// From one row to the next.
    [Designer] float lengthOneItem = 120;
    [Designer] VillageRankElement rowTemplate;
    [Designer] SceneObject block;
    [Designer] Sprite[] medals;
    [Designer] LeaderboardElementColor colorYou, colorOthers;
    [Designer] VillageStandings villageStandings;
    [Designer] AvatarContainer avatarContainer;
    [Designer] CountryCollection countryCollection;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] KingdomSeason kingdomSeason;
    [Designer] LocaleText youText;
    [Designer] string popupRename = "RenamePopup", popupEnded = "EndedEventPopup";

    /// When the season that is shown began.
    DateTime? shown;

    protected override void Show()
    {
        if (shown == kingdomSeason.Start) return;
        if (shown != null)
        {
            var isLoading = block.ActiveSelf;
            if (isLoading || kingdomSeason.HasResult && !PopupContainer.Main.TryPush<EndedEventPopup>(popupEnded)) return;
        }
        Load().Forget();
    }

    async Task Load()
    {
        shown = kingdomSeason.Start;
        block.SetActive(true);
        var ranks = await Fetch();
        if (this == null || ranks == null) return;
        rows.Clear();
        foreach (var rank in ranks) ShowRow(rank);
        await Frames.Next();                                // now the list knows its length
        if (this == null) return;
        block.SetActive(false);
        var own = ranks.FindIndex(rank => rank.IsYou);
        var end = Math.Max(0, rows.Size.Y - ((UIRect)rows.Parent!).Size.Y);
        rows.AnchoredPosition = new(rows.AnchoredPosition.X, Math.Clamp(lengthOneItem * (own - RowsAbove), 0, end));
    }

    /// Null while the player is asked for his name.
    async Task<List<VillageRank>?> Fetch()
    {
        try
        {
            await OutsideServices.Account.SignInAnonymously();
            if (await RankedName.IsThere()) return await villageStandings.Fetch();
            if (OutsideServices.Leaderboards.AreLocal) return villageStandings.OfRivals();
            await RankedName.Ask(popupRename, Renamed);
            return null;
        }
        catch (OnlineException failure)
        {
            Log.Warning($"The season's ranking is that of this computer: {failure.Message}");
            return villageStandings.OfRivals();
        }
    }

    void Renamed(bool isCancel)
    {
        if (this == null) return;
        if (isCancel) SceneObject.GetComponentInParent<VillageView>()!.CloseByPlayer();
        else Load().Forget();
    }

    void ShowRow(VillageRank rank)
    {
        var (name, country) = rank.IsYou
            ? (UserData.GetCurrentName() is not "" and var own ? own : youText.Value!, UserData.GetCurrentCountryCode()) : PlayerNames.Split(rank.Name);
        var avatar = rank.IsYou ? avatarContainer.AvatarCurrentIcon
            : rank.Avatar is { } rival ? avatarContainer.ListAvatar[rival].icon
            : avatarContainer.AvatarRandomIconWithLevel(levelCurrentIndex.Value);
        ObjectUtils.InstantiateTemplate(rowTemplate, rows).Init(rank.Rank,
            country == null ? null : countryCollection.Get(country).icon, PlayerNames.Shown(name), rank.Points,
            rank.IsYou ? colorYou : colorOthers, rank.IsYou, avatar,
            RankRow.MedalOf(rank.Rank, medals));
    }
}
