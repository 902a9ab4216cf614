using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// The rooms, in the order in which they are furnished.
public class DecorContainer : ScriptableVariableCustom
{
    [Designer] public readonly DecorRoomData[] listRoomData;

    public int CurrentRoomIndex
    {
        get => Math.Min(Load<int>("CurrentRoomIndex"), listRoomData.Length - 1);
        set => Save("CurrentRoomIndex", Math.Min(value, listRoomData.Length - 1));
    }

    public DecorRoomData CurrentRoomData => listRoomData[CurrentRoomIndex];
    public bool isMaxRoom => CurrentRoomIndex == listRoomData.Length - 1;

    /// The player has the coins for something in this room.
    public bool CanUpgrade => UserData.GetCurrentCoin() >= MinCoinNeedUpgrade();

    /// The coins for the cheapest piece that this room still lacks; more than anybody has when it is complete.
    public int MinCoinNeedUpgrade()
    {
        var cheapest = Price.OutOfReach;
        foreach (var item in CurrentRoomData.listDecorItemData)
            if (!item.IsUnlock) cheapest = Math.Min(cheapest, item.price);
        return cheapest;
    }
}
