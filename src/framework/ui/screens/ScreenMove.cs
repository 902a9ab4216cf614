namespace Orvane.UI;

/// Which way a screen goes, and why: a push covers the old top, a pop uncovers it again.
/// Sheets know only the first two.
enum ScreenMove { PushEnter, PushExit, PopEnter, PopExit }

static class ScreenMoves
{
    internal static bool Enters(this ScreenMove move) => move is ScreenMove.PushEnter or ScreenMove.PopEnter;
    internal static bool IsPush(this ScreenMove move) => move is ScreenMove.PushEnter or ScreenMove.PushExit;
}
