/*
 * Tells the level mode by comparing the variable's number with that of a LevelMode member.
 */
namespace Orvane.SceneFlow;

/// Tests of the level mode.
public static partial class LevelUtil
{
    public static bool IsNormalLevel(IntVariable levelMode) => levelMode.Value == (int)LevelMode.Normal;
    public static bool IsSupermanLevel(IntVariable levelMode) => levelMode.Value == (int)LevelMode.Superman;
}
