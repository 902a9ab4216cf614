namespace Orvane.LevelSystem;

/// Notes the pins in the order in which they are pulled, for the report at the end of the level.
public class LevelCheckPinSelection : GameComponent
{
    const string NoPinYet = "0";

    [Designer] ScriptableEventInt pinCheckMoveEvent;
    [Designer] StringVariable pinSequenceInLevel;

    protected override void OnStarted() => Listen(pinCheckMoveEvent, OnPinMove);

    public void OnPinMove(int value)
    {
        var before = pinSequenceInLevel.Value == NoPinYet ? "" : pinSequenceInLevel.Value;
        pinSequenceInLevel.Value = $"{before}{value},";
    }
}
