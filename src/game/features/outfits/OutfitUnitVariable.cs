namespace Orvane.SceneFlow;

/// One piece of clothing. What designers say of it stays; whether the player owns it is saved.
public class OutfitUnitVariable : ScriptableVariableCustom
{
    [Designer] OutfitElement value;

    public OutfitElement Value => value;

    /// The player has one more.
    public static event Action? Unlocked;

    /// The player owns it, or has the coins for it, and has not looked at it since.
    public bool IsNew => !IsSeen && (value.isUnlocked || value.IsAffordable);

    /// The player has looked at it since he could have it.
    public bool IsSeen
    {
        get => value.IsOwnLook || Load<bool>("IsSeen");
        set => Save("IsSeen", value);
    }

    public void Save() => Data.Save(Guid, value.isUnlocked);

    /// The player has it from now on, and has not looked at it as his own.
    public void Unlock()
    {
        value.isUnlocked = true;
        IsSeen = false;
        Save();
        Unlocked?.Invoke();
    }

    protected override void WhenLoaded()
    {
        Data.OnRestoreEvent += ReadState;
        ReadState();
    }

    protected override void WhenUnloaded() => Data.OnRestoreEvent -= ReadState;

    void ReadState() => value.isUnlocked = value.IsOwnLook
        || Data.Load(Guid, OldId != null && Data.Load(OldId, false));
}

public class OutfitElement
{
    [Designer] public readonly LocaleText name;

    /// On the figures; a pin wears its picture.
    [Designer] public readonly string skinId = "";
    [Designer] public readonly Sprite? skinSprite;
    [Designer] public readonly OutfitUnlockType unlockType;
    [Designer] public readonly OutfitEventType eventType;
    [Designer] public readonly ItemRateTier tier;
    [Designer] public readonly int coin;

    public bool isUnlocked;

    public bool IsAffordable => unlockType == OutfitUnlockType.Coin && UserData.GetCurrentCoin() >= coin;

    /// What everybody has from the start: each hero, and each pin, looks as it was drawn.
    public bool IsOwnLook => unlockType == OutfitUnlockType.BeginnerGift;
}
