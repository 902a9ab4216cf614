namespace Lavafall;

/// Coins that fly to the hero who has touched one of them. When he dies, those that he hasn't got yet fall down again.
static class CoinFlight
{
    const float TimeToFly = 0.4f, TimeToVanish = 0.2f;

    /// Seconds for each unit of the way: the nearest coins come first. Those that lie wait for their turn; none hangs in the air.
    const float Delay = 0.12f, Lying = 0.6f;
    const int BeforeTheHero = 30;

    /// They fly in a bow, and over what stands between: so much higher than their way is long.
    const float Bow = 0.35f, HighestBow = 1.6f;

    /// From above they come round his face, and behind it: he laughs.
    const float Aside = 1.2f, Chin = 0.1f, HalfFace = 1.1f;
    const int BehindTheHero = 18;

    /// From a wall, which they don't fly through.
    const float Air = 0.3f;

    /// All coins of the group; one that belongs to none comes alone.
    internal static List<Ball> GroupOf(Ball touched) =>
        touched.SceneObject.GetComponentInParent<SpawnManager>(includeInactive: true) is { } group
            ? group.SceneObject.GetComponentsInChildren<Ball>().FindAll(static ball => ball.Type == EBallType.Coin)
            : [touched];

    internal static void Send(Ball coin, Figure hero, Transform purse)
    {
        var place = coin.Transform;
        var group = place.Parent;
        var wait = Vector3.Distance(place.Position, purse.Position) * Delay;
        var flight = coin.Rig.Velocity.Length() < Lying ? new TweenOptions(TimeToFly) { Ease = Ease.Linear, StartDelay = wait }
            : new(TimeToFly + wait) { Ease = Ease.Linear };
        Fly(true);
        // Not to the hero: those that still wait would go along with him, through walls.
        place.Parent = hero.Transform.Parent;
        var from = place.Position;
        var bow = BowOf(from.XY(), purse.Position2D);
        var flying = Tween.Custom(1, 0, flight, left =>
        {
            place.Position = Vector3.Lerp(purse.Position, from, left) + 4 * left * (1 - left) * bow;
            coin.UpdateLayerModel(IsAtFace(place.Position - purse.Position) ? BehindTheHero : BeforeTheHero);
        }, place).OnComplete(() => coin.SceneObject.ShrinkAway(TimeToVanish));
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

    static bool IsAtFace(Vector3 way) => way.Y > Chin && MathF.Abs(way.X) < HalfFace;

    static Vector3 BowOf(Vector2 from, Vector2 purse)
    {
        var way = from - purse;
        if (way.Y <= MathF.Abs(way.X)) return new(0, MathF.Min(way.Length() * Bow, HighestBow), 0);
        var side = way.X < 0 ? -Vector2.UnitX : Vector2.UnitX;
        return (side * MathF.Min(Room(from, side), Room(purse, side))).ToVector3();
    }

    static float Room(Vector2 place, Vector2 side) =>
        Physics.Raycast(place, side, Aside + Air, 1 << BoardLayers.Ground, out var wall) ? MathF.Max(wall.Distance - Air, 0) : Aside;
}
