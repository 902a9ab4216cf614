namespace Orvane.SceneFlow;

/// The posters that announce a special enemy before his level.
public class WantedContainer : DataAsset
{
    [Designer] IntVariable currentLevelIndex;
    [Designer] readonly WantedUnitData[] listWantedUnitData = [];

    /// The poster for the next level, if the player has not seen it.
    public WantedUnitData? GetWantedUnitDataInLevel() =>
        Array.Find(listWantedUnitData, poster => poster.Level == currentLevelIndex.Value + 1 && !poster.IsShow);
}

public class WantedUnitData : ScriptableVariableCustom
{
    [Designer] int level;
    [Designer] Sprite picture;
    [Designer] LocaleText textName;
    /// Otherwise it hangs there when the level begins.
    [Designer] bool isShownByLevel;

    /// The number of the enemy's level, from 1.
    public int Level => level;
    public Sprite Picture => picture;
    public LocaleText TextName => textName;
    public bool IsShownByLevel => isShownByLevel;
    public bool IsShow { get => Load<bool>("IsShow"); set => Save("IsShow", value); }
}
