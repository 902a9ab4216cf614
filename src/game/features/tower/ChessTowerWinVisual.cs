/*
 * Fills the treasure screen from the tower's saved state each time Show is called. A first showing
 * has no button until the coins have been raised and the claim delay is over; a later one offers
 * the next challenge and the close button at once. Either button runs the callback of the latest
 * Show.
 */
namespace Orvane.SceneFlow;

/// The treasure at the top, and who shares it. The player has his part already; the first time he sees it fly.
public class ChessTowerWinVisual : GameComponent
{
    const float TimeUntilCoins = 0.5f, TimeUntilClaim = 1;

    [Designer] Transform coinVisual;
    [Designer] Text textCoinReward;
    [Designer] LocaleTextComponent textWinSharePlayer;
    [Designer] ChessTowerBot player;
    [Designer] ChessTowerBot[] others;
    [Designer] Button buttonClaim, buttonClose;
    [Designer] SceneObject nextChallenge;

    /// Who comes back later only reads when the next climb begins.
    [Designer] readonly SceneObject[] toldOnce = [];
    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;

    Action? closed;

    protected override void OnCreated()
    {
        // Reads the field at the click, so one listener serves every Show, and a click before the
        // first does nothing.
        buttonClaim.OnClick.Add(() => closed?.Invoke());
        buttonClose.OnClick.Add(() => closed?.Invoke());
    }

    public void Show(AvatarUnit avatar, ChessTowerContainer tower, bool isNew, Action closed)
    {
        this.closed = closed;
        SceneObject.SetActive(true);
        player.Wear(avatar);
        var saved = tower.AvatarSaveUnit;
        for (var i = 0; i < others.Length; i++)
        {
            // With NumBotEnd 2, slots 0 and 1 are visible. Hidden slots are dressed too, so the
            // save needs an entry for each.
            others[i].SceneObject.SetActive(i < tower.NumBotEnd);
            others[i].Wear(saved[i]);
        }
        var coins = tower.ShareOfPrize;
        textCoinReward.Value = $"{coins}";
        textWinSharePlayer.UpdateArgs($"{tower.NumBotEnd}");
        foreach (var part in toldOnce) part.SetActive(isNew);
        nextChallenge.SetActive(!isNew);
        buttonClose.SceneObject.SetActive(!isNew);
        buttonClaim.SceneObject.SetActive(false);
        if (!isNew) return;
        After(TimeUntilCoins, () => fxCoinSpawnEvent.Raise(coinVisual.Position2D, coins));
        After(TimeUntilClaim, () => buttonClaim.SceneObject.SetActive(true));
    }
}
