namespace Lavafall;

/// Coins that fly to the hero who has touched one of them. When he dies, those that he hasn't got yet fall down again.
static class CoinFlight
{
    const float TimeToFly = 0.4f, TimeToVanish = 0.2f;

    /// Seconds for each unit of the way: the nearest coins come first.
    const float Delay = 0.12f;
    const int BeforeTheHero = 30;

    /// They fly in a bow, and over what stands between: so much higher than their way is long.
    const float Bow = 0.35f, HighestBow = 1.6f;

    /// All coins of the group; one that belongs to none comes alone.
    internal static List<Ball> GroupOf(Ball touched) =>
        touched.SceneObject.GetComponentInParent<SpawnManager>(includeInactive: true) is { } group
            ? group.SceneObject.GetComponentsInChildren<Ball>().FindAll(static ball => ball.Type == EBallType.Coin)
            : [touched];

    internal static void Send(Ball coin, Figure hero, Transform purse)
    {
        var place = coin.Transform;
        var group = place.Parent;
        Fly(true);
        // Not to the hero: those that still wait would go along with him, through walls.
        place.Parent = hero.Transform.Parent;
        coin.UpdateLayerModel(BeforeTheHero);
        var from = place.Position;
        var way = Vector3.Distance(from, purse.Position);
        var bow = MathF.Min(way * Bow, HighestBow);
        var flight = new TweenOptions(TimeToFly) { Ease = Ease.Linear, StartDelay = way * Delay };
        var flying = Tween.Custom(1, 0, flight, left =>
            place.Position = Vector3.Lerp(purse.Position, from, left) + new Vector3(0, 4 * bow * left * (1 - left), 0), place).OnComplete(() =>
            coin.SceneObject.ShrinkAway(TimeToVanish));
        hero.HasDied += () =>
        {
            if (!flying.IsAlive) return;
            flying.Stop();
            place.Parent = group;
            Fly(false);
        };

        void Fly(bool isFlying)
        {
            coin.Rig.Simulated = !isFlying;
            if (coin.Collision is { } relay) relay.Enabled = !isFlying;
        }
    }
}
