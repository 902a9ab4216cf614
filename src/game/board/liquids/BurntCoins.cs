namespace Lavafall;

/// The level is lost with the sixteenth coin that lava or a fire pin has taken.
static class BurntCoins
{
    const int MAX_NUMBER_COIN_BURN = 15;

    /// Takes the ball from the board. A coin counts once, however many drops reach it in the same step.
    internal static void Burn(Ball ball, IntVariable? count, ScriptableEventNoParam? loseLevel)
    {
        ball.SceneObject.SetActive(false);
        if (ball.Type == EBallType.Coin)
        {
            if (!ball.HasBurnt) Count(count, loseLevel);
            ball.HasBurnt = true;
            ball.BallOutSide();
        }
        if (ball is Target) ball.BallOutSide();
    }

    static void Count(IntVariable? count, ScriptableEventNoParam? loseLevel)
    {
        if (count == null) return;
        if (count.Value < MAX_NUMBER_COIN_BURN)
        {
            count.Value++;
            return;
        }
        LoseLevel(loseLevel);
        count.Value = 0;
    }

    /// Coins that go after the level was lost are not the reason.
    internal static void LoseLevel(ScriptableEventNoParam? loseLevel)
    {
        var reason = Content.Asset<StringVariable>("type_lose_level");
        var isFirst = reason.Value is "" or "null";
        loseLevel?.Raise();
        if (isFirst) reason.Value = "coins_lost";
    }
}
