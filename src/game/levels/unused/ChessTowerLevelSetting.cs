namespace Orvane.LevelSystem;

public class ChessTowerLevelSetting : LevelSetting
{
    [Designer] public int TotalSuperAndChessLevel;
    [Designer] public int TotalHardLevel;
}
