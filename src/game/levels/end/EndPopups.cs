namespace Orvane.UI;

// What the buttons at the end of a level open.

public class QuitLevelPopup : Popup<QuitLevelView>;
public class LifeShopPopup : Popup<LifeShopView>;
