namespace Orvane.SceneFlow;

/// A price in bombs.
public class BombButtonStatus : PriceButton
{
    protected override int Balance => UserData.GetCurrentBomb();
}
