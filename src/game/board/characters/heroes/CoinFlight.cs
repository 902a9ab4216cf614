namespace Lavafall;

/// Coins that fly to the hero who has touched one of them.
static class CoinFlight
{
    const float TimeToFly = 0.4f, TimeToVanish = 0.2f;

    /// Seconds for each unit of the way: the nearest coins come first.
    const float Delay = 0.12f;
    const int BeforeTheHero = 30;

    /// All coins of the group; one that belongs to none comes alone.
    internal static List<Ball> GroupOf(Ball touched) =>
        touched.SceneObject.GetComponentInParent<SpawnManager>(includeInactive: true) is { } group
            ? group.SceneObject.GetComponentsInChildren<Ball>().FindAll(static ball => ball.Type == EBallType.Coin)
            : [touched];

    internal static void Send(Ball coin, Transform purse)
    {
        coin.Rig.Simulated = false;
        if (coin.Collision is { } relay) relay.Enabled = false;
        var place = coin.Transform;
        place.Parent = purse;
        coin.UpdateLayerModel(BeforeTheHero);
        var flight = new TweenOptions(TimeToFly)
            { Ease = Ease.Linear, StartDelay = place.LocalPosition.Length() * Delay };
        Tween.LocalPosition(place, default, flight).OnComplete(() =>
            Tween.Scale(place, 0, TimeToVanish).OnComplete(() => coin.SceneObject.SetActive(false)));
    }
}
