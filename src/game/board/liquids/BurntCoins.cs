namespace Lavafall;

/// The level is lost with the sixteenth coin that lava or a fire pin has taken.
static class BurntCoins
{
    const int MAX_NUMBER_COIN_BURN = 15;

    /// Takes the ball from the board. A coin counts once, however many drops reach it in the same step.
    internal static void Burn(Ball ball, IntVariable? count, LossChannel? loseLevel)
    {
        ball.SceneObject.SetActive(false);
        if (ball.Type == EBallType.Coin)
        {
            if (ball.LostBy != ELossReason.CoinsBurnt) Count(ball, count, loseLevel);
            ball.LostBy = ELossReason.CoinsBurnt;
            ball.BallOutSide();
        }
        if (ball is Target) ball.BallOutSide();
    }

    static void Count(Ball coin, IntVariable? count, LossChannel? loseLevel)
    {
        if (count == null) return;
        if (count.Value < MAX_NUMBER_COIN_BURN)
        {
            count.Value++;
            return;
        }
        if (loseLevel != null) BoxCheckWin.LoseAfterCount(loseLevel, new(ELossReason.CoinsBurnt, coin.SceneObject));
        count.Value = 0;
    }
}
