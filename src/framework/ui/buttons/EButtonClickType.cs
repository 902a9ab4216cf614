namespace Orvane.UI;

/// What a button understands. The numbers are stored in templates.
public enum EButtonClickType
{
    /// A click, then a short lock, so that a nervous finger doesn't buy twice.
    OnlySingleClick = 0,
    /// Two quick clicks; one alone is nothing.
    OnlyDoubleClick = 1,
    /// A click, or a long press.
    LongClick = 2,
    /// Each click at once, and also two quick ones.
    Instant = 3,
    /// A click once it is clear that it stays alone, or two quick ones.
    Delayed = 4,
    /// A click, or something that goes on while the button is held.
    Hold = 5,
}
