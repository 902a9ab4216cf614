/*
 * Opens the chest of the day and hands out what is in it. `Open` books the rewards as owed, plays
 * the animation and pays when it ends, while `Refresh` chooses between the content and the notice
 * for tomorrow.
 */
namespace Orvane.UI;

/// The kingdom's chest of the day: coins and bombs.
public class VillageChestOpenPopup : Popup<VillageChestOpenView>;

public class VillageChestOpenView : View
{
    [Designer] SkeletalGraphic chest;
    [Designer] Button buttonOpen;

    /// There until it is opened, and once it is empty.
    [Designer] SceneObject content, tomorrow;
    [Designer] readonly Dictionary<ETypeResource, Text> amounts;
    [Designer] VillageChest villageChest;
    [Designer] RewardFlight rewardFlight;
    [Designer] Audio soundOpen;
    [Designer] ScriptableEventNoParam secondEvent;

    public override Task Initialize()
    {
        buttonOpen.OnClick.Add(Open);
        foreach (var (kind, text) in amounts) text.Value = $"{ItemRewardPackage.Sum(villageChest.reward, kind)}";
        Listen(secondEvent, FollowDay);
        Refresh();
        return Task.CompletedTask;
    }

    void FollowDay()
    {
        // Only a new day leads from the notice back to the chest. While the animation runs the
        // notice is still off, so this leaves it alone.
        if (tomorrow.ActiveSelf && villageChest.IsReady) Refresh();
    }

    void Refresh()
    {
        var isReady = villageChest.IsReady;
        buttonOpen.SceneObject.SetActive(isReady);
        content.SetActive(isReady);
        tomorrow.SetActive(!isReady);
    }

    void Open()
    {
        var rewards = villageChest.Open();
        if (rewards.Length == 0) return;
        Need<ScreenDebt>().Owe(rewards);
        // Hidden by itself, since a full `Refresh` would take the content away before the
        // animation has ended.
        buttonOpen.SceneObject.SetActive(false);
        playAudioEvent.Play(soundOpen);
        chest.AnimationState!.SetAnimation(0, "open", false).OnCompleted(() =>
        {
            // The flight is only for show and starts if `Pay` reports success.
            if (Need<ScreenDebt>().Pay()) rewardFlight.Start(villageChest.reward, chest.Transform);
            Refresh();
        });
    }
}
