/*
 * Runs one endless routine from the start: it pushes the next popup of the list, waits, and pops
 * it, and begins again at the first name after the last.
 */
namespace Lavafall.SampleScenes;

/// Opens popups one after the other, each for a while.
public class PopupSample : GameComponent
{
    [Designer] PopupContainer container;
    [Designer] string[] popups;
    [Designer] ChestRewardDataSO chestRewardData;
    [Designer] float pause = 2;

    protected override void OnStarted() => StartRoutine(Show());

    IEnumerator Show()
    {
        for (var i = 0; ; i++)
        {
            if (chestRewardData.Next == null) chestRewardData.Add(new("sample", CoinReward: 1000, IsAds: false));
            yield return container.Push(popups[i % popups.Length], playAnimation: true);
            yield return Wait.Seconds(pause);
            // The pop has to wait for a movement that is still going on, such as somebody closing
            // the popup by hand.
            yield return Wait.Until(() => !container.IsInTransition);
            // Somebody may have closed it.
            if (container.OrderedPopupIds.Count > 0) yield return container.Pop(playAnimation: true);
        }
    }
}
