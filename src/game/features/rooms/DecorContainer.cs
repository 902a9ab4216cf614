namespace Orvane.SceneFlow;

/// The rooms, in the order in which they are furnished.
public class DecorContainer : ScriptableVariableCustom, IBringsOutfits
{
    /// The chests of the first rooms open without an ad.
    const int LastRoomWithoutAd = 1;

    [Designer] public readonly DecorRoomData[] listRoomData;

    /// In the chest of a complete room.
    [Designer] public readonly int coinsForRoom;
    [Designer] ChestRewardDataSO chestRewardData;
    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] AchievementTaskSO achievementBuildArea;

    /// The player has been in his rooms: nobody has to show him the way.
    public static bool IsKnown
    {
        get => Data.Load("IS_SHOW_TUTORIAL_DECOR", false);
        set => Data.Save("IS_SHOW_TUTORIAL_DECOR", value);
    }

    public int CurrentRoomIndex
    {
        get => Math.Min(Load<int>("CurrentRoomIndex"), listRoomData.Length - 1);
        set => Save("CurrentRoomIndex", Math.Min(value, listRoomData.Length - 1));
    }

    public DecorRoomData CurrentRoomData => listRoomData[CurrentRoomIndex];
    public bool isMaxRoom => CurrentRoomIndex == listRoomData.Length - 1;

    public DecorRoomData NextRoomData => listRoomData[Math.Min(CurrentRoomIndex + 1, listRoomData.Length - 1)];

    /// This room is complete, and there is another one.
    public bool IsNewRoomReady => CurrentRoomData.IsGetReward && !isMaxRoom;

    public bool AreAllComplete => isMaxRoom && CurrentRoomData.IsGetReward;

    public void GoToNextRoom()
    {
        if (!IsNewRoomReady) return;
        CurrentRoomIndex++;
        CurrentRoomData.IsUnlock = CurrentRoomData.IsShow = true;
    }

    OutfitPlace? IBringsOutfits.PlaceOf(OutfitUnitVariable piece)
    {
        var (room, reached) = (Array.FindIndex(listRoomData, room => room.gift == piece), CurrentRoomIndex + (IsNewRoomReady ? 1 : 0));
        return room < 0 ? null : new(listRoomData[room].Title, room > reached ? listRoomData[reached].Title : null);
    }

    /// Pays for a piece and puts it into the current room, in one step. The last one brings a chest.
    public bool Buy(DecorUnitVariable piece)
    {
        if (piece.IsUnlock || UserData.GetCurrentCoin() < piece.price) return false;
        UserData.MinusCoin(piece.price);
        piece.Unlock();
        achievementBuildArea.AddTarget(1);
        if (CurrentRoomData.ListDecorItemDataNoUnLock.Count == 0) Complete();
        TrackingUtil.TrackSpendResource("currency", "coin", piece.price, "decor", piece.Name);
        return true;
    }

    /// The chest of the present room opens only for an ad. Who furnishes it shall know that from the start.
    public bool CostsAd => CurrentRoomIndex > LastRoomWithoutAd;

    void Complete()
    {
        CurrentRoomData.IsGetReward = true;
        if (CurrentRoomData.gift is { } gift) outfitContainer.Give(gift);
        chestRewardData.Add(new("rewarded_on_complete_room", coinsForRoom, IsAds: CostsAd));
        TrackingUtil.TrackCompleteArea(CurrentRoomIndex);
    }

    /// The player has the coins for something in this room.
    public bool CanUpgrade => UserData.GetCurrentCoin() >= MinCoinNeedUpgrade();

    /// The player has the coins for something in this room that he has not looked at since.
    public bool HasNew => Array.Exists(CurrentRoomData.listDecorItemData, item => item.IsNew);

    /// The coins for the cheapest piece that this room still lacks; more than anybody has when there is none.
    public int MinCoinNeedUpgrade()
    {
        var cheapest = Price.OutOfReach;
        foreach (var item in CurrentRoomData.listDecorItemData)
            if (!item.IsUnlock) cheapest = Math.Min(cheapest, item.price);
        return cheapest;
    }
}
