namespace Orvane.UI;

// Both windows stand in the scene of the level instead.

public class WinPopup : Popup<WinView>;
public class LosePopup : Popup<LoseView>;
