/// Follows links to the game while the player is at home: to his kingdom, or to the chess tower.
public class CheckDeepLinkManager : GameComponent
{
    const string KingdomMark = "id=kingdom", TowerMark = "id=losttreasure";
    const int FirstTowerLevel = 16;

    [Designer] ScriptableEventNoParam showChessTowerPopupEvent;
    [Designer] IntVariable currentLevelIndex;
    [Designer] BoolVariable isWaitShowMenuKingdom;
    [Designer] ScriptableEventString changeSceneEvent;

    [PerGame] static bool isLaunchLinkFollowed;

    protected override void OnStarted()
    {
        Device.LinkArrived += HandleDeeplink;
        if (isLaunchLinkFollowed) return;
        isLaunchLinkFollowed = true;
        // The home screen itself looks for the way to the kingdom in this one.
        if (!Device.LaunchLink.Contains(KingdomMark)) HandleDeeplink(Device.LaunchLink);
    }

    protected override void OnDestroyed() => Device.LinkArrived -= HandleDeeplink;

    public void HandleDeeplink(string deeplinkUrl)
    {
        if (deeplinkUrl == "") return;
        Log.Info("deeplinkUrl :" + deeplinkUrl);
        if (deeplinkUrl.Contains(KingdomMark)) GoToKingdom().Forget();
        else if (CommonUtil.LevelNumber(currentLevelIndex) >= FirstTowerLevel && deeplinkUrl.Contains(TowerMark))
            showChessTowerPopupEvent.Raise();
    }

    async Task GoToKingdom()
    {
        isWaitShowMenuKingdom.Value = true;
        await SceneTransitionPopup.Cover();
        changeSceneEvent.Raise(SceneLoader.Home);
    }
}
