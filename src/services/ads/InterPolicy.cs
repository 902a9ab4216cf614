namespace Orvane.Monetization;

/// How often an ad may come between two levels. `levels` names the only ones after which it may; without them it begins
/// with `firstLevel`, and at least `gap` levels lie between two ads.
readonly record struct InterPolicy(int[] Levels, int FirstLevel, float Gap, float SecondsAfterWin, float SecondsAfterLoss)
{
    /// `level` is the number of the one that has ended, `count` how many have since the last ad, with this one.
    internal bool Allows(int level, int count, double seconds, bool isWin) =>
        seconds >= (isWin ? SecondsAfterWin : SecondsAfterLoss)
        && (Levels.Length > 0 ? Array.IndexOf(Levels, level) >= 0 : level >= FirstLevel && count >= Gap);
}
