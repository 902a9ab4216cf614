namespace Orvane.UI;

// The windows at the end of a level, and those that its buttons open.

public class WinPopup : Popup<WinView>;
public class LosePopup : Popup<LoseView>;
public class QuitLevelPopup : Popup<QuitLevelView>;
public class LifeShopPopup : Popup<LifeShopView>;
