namespace Orvane.Match3;

/// A cart below a board of gems. The level is won when enough sacks have sunk through the board and fallen in.
public sealed class SackCart : GameComponent
{
    [Designer] ContainerMultiTarget sacks;
    [Designer] int sacksToWin = 3;
    [Designer] TextRenderer label;
    [Designer] ScriptableEventNoParam winLevelEvent;

    int shown = -1;

    public int SacksToWin => sacksToWin;

    protected override void Tick()
    {
        var loaded = Math.Min(sacks.CountBallComplete, sacksToWin);         // two can fall in at once
        if (shown == loaded) return;
        shown = loaded;
        label.Text = $"{shown}/{sacksToWin}";
        if (shown == sacksToWin) winLevelEvent.Raise();
    }
}
