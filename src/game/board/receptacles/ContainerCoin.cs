namespace Lavafall;

/// The bag that the king holds out for coins. The first coin wins the level; all that follow add to the reward.
public sealed class ContainerCoin : Container
{
    const float TimeUntilUpright = 0.2f;

    [Designer] int unitCoinValue = 10;
    [Designer] IntVariable coinBonusWinValue;
    [Designer] float timeDelayWin = 1.5f;
    [Designer] TextRenderer textClaimCoin;
    /// The bag itself, which goes into the king's hand.
    [Designer] Transform model;
    [Designer] Vector3 offsetModel;
    [Designer] SceneObject coinDisplay;
    [Designer] int orderLayerCoinWin = 10;
    /// In front of the popup's backdrop.
    [Designer] int orderLayerObjectWin = 106;
    /// More than these don't fit. A smaller bag holds fewer.
    [Designer] int maxCoinClaimDisplay = 20;
    [Designer] PlayerRuntimeSetSO playerRuntimeSetSO;
    [Designer] ScriptableEventNoParam showWinPopupEvent, showLosePopupEvent;

    readonly Queue<Ball> balls = [];
    bool isWin;

    protected override void OnStarted()
    {
        coinBonusWinValue.Value = 0;
        var king = playerRuntimeSetSO.KingOf(this);
        model.Parent = king.TransformRightHoldObjectHand;
        model.LocalPosition = offsetModel;
        After(TimeUntilUpright, () => model.Turn = 0);
        Listen(showWinPopupEvent, showLosePopupEvent, ShowEndPopup);
        var size = Transform.LocalScale.X;
        maxCoinClaimDisplay = (int)(size * maxCoinClaimDisplay * size);
        if (king.Transform.LocalScale.X < 0) coinDisplay.Transform.LocalScale *= new Vector3(-1, 1, 1);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        coinBonusWinValue.Value = 0;
    }

    protected override void OnCompleteMoveBall(Ball ball)
    {
        coinBonusWinValue.Value += unitCoinValue;
        ball.Transform.Parent = model;
        ball.UpdateLayerModel(orderLayerCoinWin);
        balls.Enqueue(ball);
        if (coinBonusWinValue.Value / unitCoinValue > maxCoinClaimDisplay) balls.Dequeue().SceneObject.SetActive(false);
        textClaimCoin.Text = coinBonusWinValue.Value.ToString();
        if (isWin) return;
        isWin = true;
        After(timeDelayWin, Complete);
    }

    void ShowEndPopup()
    {
        coinDisplay.SetActive(false);
        foreach (var ball in balls) ball.UpdateLayerModel(orderLayerObjectWin);
    }
}
