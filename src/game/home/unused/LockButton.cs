namespace Orvane.UI;

/// The same lock by its other name.
public class LockButton : LockIconMenuButton;
