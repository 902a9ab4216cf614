using Lavafall.Engine;
using Lavafall.Engine.Drawing;

namespace Orvane.SceneFlow;

/// One piece of clothing. What designers say of it stays; whether the player owns it is saved.
public class OutfitUnitVariable : ScriptableVariableCustom
{
    [Designer] OutfitElement value;

    public OutfitElement Value => value;

    public void Save() => Data.Save(Guid, value.isUnlocked);

    protected override void WhenLoaded()
    {
        Data.OnRestoreEvent += ReadState;
        ReadState();
    }

    protected override void WhenUnloaded() => Data.OnRestoreEvent -= ReadState;

    void ReadState() => value.isUnlocked = Data.Load(Guid, value.IsFree);
}

public class OutfitElement
{
    [Designer] public readonly string skinId;
    [Designer] public readonly Sprite? skinSprite;
    [Designer] public readonly OutfitUnlockType unlockType;
    [Designer] public readonly OutfitEventType eventType;
    [Designer] public readonly ItemRateTier tier;
    [Designer] public readonly int coin;

    /// The clothes that the king wears from the start.
    [Designer] bool free;

    public bool isUnlocked;

    internal bool IsFree => free;
}
