namespace Orvane.SceneFlow;

/// A needle that swings over a row of factors. Stopped, it gives that many times the coins.
public class WinCoinSpin : GameComponent
{
    static readonly object waitForSeconds = Wait.Seconds(0.02f);

    /// From the highest angles to the lowest.
    [Designer] List<RangeRotateValue> listRangeValue;

    /// Degrees in each step.
    [Designer] float speed = 1;
    [Designer] Transform spinTransform;
    [Designer] Text textCoinValue;
    [Designer] int coinValue = 100;

    RoutineHandle? spin;
    float currentRotate;
    int direction = -1, currentInListValue;

    protected override void OnEnabled() => spin = StartRoutine(ISpin());
    protected override void OnDisabled() => spin?.Stop();

    public void SetCoinValue(int coinValue) => this.coinValue = coinValue;

    public int GetValuePauseSpin()
    {
        spin?.Stop();
        return listRangeValue[currentInListValue].Value * coinValue;
    }

    IEnumerator ISpin()
    {
        CheckValue();
        while (true)
        {
            CheckRotate(ref currentRotate);
            spinTransform.SetRotationZ(currentRotate);
            CheckValue();
            yield return waitForSeconds;
        }
    }

    /// Turns round at both ends.
    public void CheckRotate(ref float value)
    {
        value += speed * direction;
        var (lowest, highest) = (listRangeValue[^1].MinDegree, listRangeValue[0].MaxDegree);
        if (value < lowest) (direction, value) = (1, lowest);
        else if (value > highest) (direction, value) = (-1, highest);
    }

    public void CheckValue()
    {
        var under = listRangeValue.FindIndex(range => range.MinDegree <= currentRotate && currentRotate < range.MaxDegree);
        if (under < 0 || under == currentInListValue) return;
        listRangeValue[currentInListValue].Text.Color = Color.White;
        listRangeValue[under].Text.Color = Color.Black;
        currentInListValue = under;
        textCoinValue.Value = $"{coinValue * listRangeValue[under].Value}";
    }
}

/// One of the factors, and the angles of the needle that mean it.
public class RangeRotateValue
{
    [Designer] public readonly int MinDegree, MaxDegree, Value;
    [Designer] public readonly Text Text;
}
