namespace Orvane.Match3;

/// Who shows a board of gems. It hears each change in the moment in which it is made.
public interface IGemStage
{
    void Exchange(int x, int y, int otherX, int otherY);
    void Move(int x, int y, int newX, int newY);
    void Clear(int x, int y);

    /// A new gem falls into the top row.
    void Enter(int x);

    /// The gem takes another colour: the board is dealt anew.
    void Recolor(int x, int y);

    /// An item comes in above the top row, and sinks at once.
    void Enter(GemItem item);
    void Sink(GemItem item);

    /// It drops out at the bottom.
    void Release(GemItem item);
}
