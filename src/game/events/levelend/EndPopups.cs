/*
 * Gives each view a popup type of its own, adding nothing.
 */
namespace Orvane.UI;

public class WinPopup : Popup<WinView>;
public class LosePopup : Popup<LoseView>;
public class QuitLevelPopup : Popup<QuitLevelView>;
public class LifeShopPopup : Popup<LifeShopView>;
