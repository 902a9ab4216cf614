using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// Sends the king off when the last of the key pins has been pulled.
public sealed class KingCheckMoveWhenCompletePin : GameComponent
{
    /// All pins are on the board by then.
    const float TimeToCount = 0.3f;

    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam pinKeyMoveEvent;
    [Designer] ScriptableEventNoParam kingMoveFindTargetEvent;
    /// How many key pins there are.
    [Designer] IntVariable pinKeyMoveCount;
    [Designer] float timeDelayRaiseEvent = 0.5f;

    int pinsLeft;
    bool isCounting;

    protected override void OnEnabled()
    {
        Listen(startLevelEvent, CountPins);
        Listen(pinKeyMoveEvent, OnPinMove);
    }

    void CountPins() => After(TimeToCount, () =>
        (pinsLeft, isCounting) = (pinKeyMoveCount.Value, true));

    void OnPinMove()
    {
        if (isCounting && --pinsLeft == 0)
            After(timeDelayRaiseEvent, kingMoveFindTargetEvent.Raise);
    }
}
