namespace Orvane.SceneFlow;

/// At the finish: the player's rank, and the coins that he has got for it. A tap lets them fly to their counter, unless it
/// has shown them for a while.
public class RaceEventReward : GameComponent
{
    const float CoinFlight = 1.5f;

    [Designer] UIButton btnClaim, btnContinue;
    [Designer] Text txtCoin;
    [Designer] LocaleTextComponent textRank;
    [Designer] LocaleText[] listRankText;
    [Designer] Image rankBadge;
    [Designer] Sprite[] ListRank;
    [Designer] SceneObject[] listClaimObject, listContinueObject;
    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;

    int coins;

    /// The player has seen enough of it.
    internal Action? Left { get; set; }

    public void Init(int rank, int coin)
    {
        coins = coin;
        (textRank.Variable, rankBadge.Sprite) = (listRankText[rank], ListRank[rank]);
        txtCoin.Value = $"+{coin}";
        foreach (var one in coin == 0 ? listContinueObject : listClaimObject) one.SetActive(true);
        SceneObject.SetActive(true);
    }

    protected override void OnStarted()
    {
        btnClaim.OnClick.Add(Claim);
        btnContinue.OnClick.Add(Leave);
    }

    void Claim()
    {
        btnClaim.SceneObject.SetActive(false);
        fxCoinSpawnEvent.Raise(Vector2.Zero, coins);
        After(CoinFlight, Leave);
    }

    void Leave()
    {
        SceneObject.SetActive(false);
        Left?.Invoke();
    }
}
