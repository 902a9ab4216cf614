namespace Orvane.LevelSystem;

/// Starts the counts of a gameplay scene anew.
public class VariableGameplayInit : GameComponent
{
    [Designer] IntVariable enemyCountSO;
    [Designer] IntVariable pinMoveS0;

    protected override void OnCreated() => enemyCountSO.Value = pinMoveS0.Value = 0;
}
