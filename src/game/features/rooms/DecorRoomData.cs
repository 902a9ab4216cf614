namespace Orvane.SceneFlow;

/// A room of the castle that the player furnishes piece by piece.
public class DecorRoomData : ScriptableVariableCustom
{
    [Designer] public readonly Sprite icon;
    [Designer] LocaleText title;

    /// The template of the whole room, with a `DecorPiece` for each piece of furniture.
    [Designer(OnDemand = true)] public readonly SceneObject scene;
    [Designer] public readonly DecorUnitVariable[] listDecorItemData = [];

    /// Where the king stands in it once it is complete.
    [Designer] public readonly Vector2 kingPlace;

    /// What the king wears for it from then on.
    [Designer] public readonly OutfitUnitVariable? gift;

    public LocaleText Title => title;
    public bool IsUnlock { get => Load<bool>("isUnlock"); set => Save("isUnlock", value); }

    /// The player has reached it and seen it in the list of areas.
    public bool IsShow { get => Load<bool>("IsShow"); set => Save("IsShow", value); }

    /// It is complete.
    public bool IsGetReward { get => Load<bool>("IsGetReward"); set => Save("IsGetReward", value); }

    /// The player has seen what the complete room adds to the castle.
    public bool HasAdded { get => Load<bool>("keepsake"); set => Save("keepsake", value); }

    /// The cheapest piece that it lacks. Null when it is complete.
    public DecorUnitVariable? Next => Array.Find(listDecorItemData, item => !item.IsUnlock);

    /// As the piece will stand in the room.
    public Sprite PictureOf(DecorUnitVariable piece) =>
        scene.GetComponentsInChildren<DecorPiece>(includeInactive: true).Find(place => place.Data == piece)!.Picture.Sprite!;

    public List<DecorUnitVariable> ListDecorItemDataNoUnLock =>
        [.. Array.FindAll(listDecorItemData, item => !item.IsUnlock)];
}

/// One piece of furniture.
public class DecorUnitVariable : ScriptableVariableCustom
{
    [Designer] public readonly int price;

    public bool IsUnlock => Load<bool>("isUnlock");

    /// The player has the coins for it, and has not looked at it since.
    public bool IsNew => !IsUnlock && UserData.GetCurrentCoin() >= price && !Load<bool>("IsSeen");

    public void NoteSeen() => Save("IsSeen", true);
    public void Unlock() => Save("isUnlock", true);
    public void SetNotUnlock() => Save("isUnlock", false);
}
