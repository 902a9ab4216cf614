namespace Orvane.UI;

/// The player's village, an attack on a neighbour, the news of raids, or the season's ranking: one panel at a time.
public class VillagePopup : Popup<VillageView>;

public class VillageView : View
{
    [Designer] VillageUpgradeView build;
    [Designer] VillageAttackView attack;
    [Designer] VillageNewsView news;
    [Designer] VillageRankView rank;
    [Designer] VillageAttack villageAttack;

    Action? show;

    /// `complete` is called instead of `close` when the player has completed the village. Call one of these four while the
    /// popup is loaded.
    public void Init(VillageData village, Action complete, Action? close)
    {
        ActionClose = close;
        show = () => build.Show(village, () => ClosePopup(complete));
    }

    public void ShowAttackView() => show = attack.Show;
    public void ShowNews() => show = () => news.Show(StrikeBack);

    void StrikeBack(VillageRaid raid)
    {
        villageAttack.FindRaider(raid);
        news.SceneObject.SetActive(false);
        attack.Show();
    }

    public void ShowRank() => show = () => rank.SceneObject.SetActive(true);

    public override Task Initialize()
    {
        show?.Invoke();
        return Task.CompletedTask;
    }
}
