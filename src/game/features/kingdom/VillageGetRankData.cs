using Lavafall.Online;

namespace Orvane.SceneFlow;

/// The player's rank of this season, small, on the map, anew whenever he looks at it again. Nobody is asked for anything here: who is not in the ranking yet
/// sees his place among the rivals.
public class VillageGetRankData : GameComponent
{
    [Designer] Text textRank;
    [Designer] VillageStandings villageStandings;
    [Designer] ScriptableEventNoParam seenAgainEvent;

    protected override void OnEnabled() => Listen(seenAgainEvent, InternalInit);

    public void InternalInit()
    {
        Show(villageStandings.OfRivals());
        if (OutsideServices.Account.IsSignedIn && PlayerNames.IsSent) Load().Forget();
    }

    async Task Load()
    {
        try { Show(await villageStandings.Fetch()); }
        catch (OnlineException failure) { Log.Warning($"The rank of this season is not known: {failure.Message}"); }
    }

    void Show(List<VillageRank> ranks)
    {
        if (this != null) textRank.Value = ranks.Find(rank => rank.IsYou)!.Rank is > 0 and var rank ? $"#{rank}" : "";
    }
}
