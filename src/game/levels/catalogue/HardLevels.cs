namespace Orvane.LevelSystem;

/// Each tenth level is a hard one: its music is tense, and whoever wins it gets a bonus, which grows along the road.
public class HardLevels : DataAsset
{
    const int Every = 10;

    /// In coins: for the first one, and so much more for each that follows.
    [Designer] int firstBonus, growth;

    public static bool IsHard(int levelIndex) => (levelIndex + 1) % Every == 0;

    /// 0 for all others.
    public int BonusFor(int levelIndex) => IsHard(levelIndex) ? firstBonus + growth * (levelIndex / Every) : 0;
}
