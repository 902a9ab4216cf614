namespace Orvane.SceneFlow;

/// A piece as it is drawn on the wheel.
public class PickerWheelItem : GameComponent
{
    [Designer] Text textCoinValue;
    [Designer] Image iconCoin;

    /// Where the prize flies off.
    public Transform Icon => iconCoin.Transform;

    public void Init(PickerWheelPiece piece)
    {
        textCoinValue.Value = $"{piece.Number}";
        iconCoin.Sprite = piece.Icon;
    }
}
