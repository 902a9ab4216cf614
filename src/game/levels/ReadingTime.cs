namespace Orvane.SceneFlow;

/// Time belongs to the player: nothing that threatens comes nearer before his first move, nor for a while when he has come
/// to another board of the level.
public sealed class ReadingTime : GameComponent
{
    [Designer] float secondsAtNextBoard = 8;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    /// On a road, he has come to what is in his way.
    [Designer] ScriptableEventNoParam kingStopFindTargetEvent;

    [Designer] Round round;

    float left;

    protected override void OnEnabled()
    {
        Listen(startLevelEvent, BeginLevel);
        Listen(userStartPlayEvent, Move);
        Listen(kingStopFindTargetEvent, BeginNextBoard);
        LevelPhase.pinMapShownEvent += BeginNextBoard;
    }

    protected override void OnDisabled()
    {
        LevelPhase.pinMapShownEvent -= BeginNextBoard;
        DangerTime.IsStill = false;
    }

    protected override void Tick()
    {
        if (round.HasMoved && DangerTime.IsStill && (left -= Time.Delta) <= 0) DangerTime.IsStill = false;
    }

    void BeginLevel() => DangerTime.IsStill = true;

    /// Any move, also on a later board: he has read enough.
    void Move() => DangerTime.IsStill = false;

    void BeginNextBoard() => (left, DangerTime.IsStill) = (secondsAtNextBoard, true);
    void BeginNextBoard(int board) => BeginNextBoard();
}
