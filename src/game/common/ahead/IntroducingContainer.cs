namespace Orvane.UI;

/// Somebody new whom the player will meet, and the last level before.
public readonly record struct IntroducingUnit
{
    [Designer] public readonly int level;
    [Designer] public readonly LocaleText nameText;

    /// What he is for, in a few words.
    [Designer] public readonly LocaleText roleText;
    [Designer] public readonly Sprite icon;
}

/// Everybody new, in the order in which they come.
public class IntroducingContainer : DataAsset
{
    [Designer] public readonly IntroducingUnit[] ListIntroducingUnit;

    /// The next one for whoever has won this level of the loop.
    public IntroducingUnit? GetIntroducingUnit(int level)
    {
        foreach (var unit in ListIntroducingUnit)
            if (unit.level >= level) return unit;
        return null;
    }
}
