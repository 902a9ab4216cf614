namespace Orvane.LevelSystem;

/// Minutes and seconds of a level with a time limit; red when there is not much left. Not seen in other levels.
public sealed class TimeLevelCountDownDisplay : GameComponent
{
    [Designer] Text txt;
    [Designer] ScriptableEventNoParam startLevel;
    [Designer] SceneObject rootLevel;
    [Designer] Color colorNormal;
    [Designer] int timeStartWarning = 10;
    [Designer] Image imgBoard;

    TimeLevelCountDown? timeLevelCountDown;
    int shown = -1;

    protected override void OnCreated() => Listen(startLevel, GetTimeCountDownData);

    public void GetTimeCountDownData()
    {
        timeLevelCountDown = rootLevel.GetComponentInChildren<TimeLevelCountDown>();
        imgBoard.Enabled = txt.Enabled = timeLevelCountDown != null;
    }

    protected override void Tick()
    {
        if (timeLevelCountDown == null) return;
        txt.Color = timeLevelCountDown.TimeRemain <= timeStartWarning ? Color.Red : colorNormal;
        var seconds = Math.Max(0, (int)timeLevelCountDown.TimeRemain);
        if (seconds == shown) return;
        shown = seconds;
        txt.Value = $"{seconds / 60:00}:{seconds % 60:00}";
    }
}
