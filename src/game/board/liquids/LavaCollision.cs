namespace Lavafall;

/// A drop of lava. It burns what balls are made of, turns to stone in water and kills the hero.
public sealed class LavaCollision : BaseFluidCollision, IBomber
{
    /// So many within this distance are a pool; fewer are splashes, which cool down.
    const int Pool = 4;
    const float Neighbourhood = 0.8f;

    public SceneObject GameObj => SceneObject;

    public override EBallType GetFluidType() => EBallType.Fire;
    public void Explode() => SceneObject.SetActive(false);
    public void Vibrate(Vector3 center, float force) { }

    /// How many are so near to a place, and above a floor.
    internal static int DropsAt(Vector2 place, float radius, float floor = float.NegativeInfinity)
    {
        Physics.OverlapCircle(place, radius, 1 << BoardLayers.Fire, near);
        var drops = 0;
        foreach (var one in near)
            if (one.Transform.Position.Y > floor && one.GetComponent<LavaCollision>() != null) drops++;
        near.Clear();                            // a list that stays would keep the board in memory
        return drops;
    }
    [PerGame] static readonly List<Collider> near = [];

    internal bool IsOfPool => IsOfPoolAbove(float.NegativeInfinity);

    /// Whoever stands beside a pit isn't in the pool below him.
    internal bool IsOfPoolAbove(float floor) => DropsAt(Transform.Position2D, Neighbourhood, floor) >= Pool;

    /// On somebody who bears it.
    internal void GoOut()
    {
        SceneObject.SetActive(false);
        Leavings.Smoke(Transform.Position);
        if (FluidAssets.Shared.IsSilent) FluidAssets.Shared.Hiss();
    }

    internal static void LoseTreasure(Touch touch)
    {
        Sinking.Show(touch.Other);
        FluidAssets.Shared.LoseLevelEvent?.Raise(ELossReason.Treasure, touch.Other);
    }

    internal static void Burn(Touch touch)
    {
        var ball = touch.Other.GetComponent<Ball>()!;
        Sinking.Show(ball);
        BurntCoins.Burn(ball, FluidAssets.Shared.NumberCoinBurned, FluidAssets.Shared.LoseLevelEvent);
    }

    protected override void OnCreated() => FluidAssets.Shared.ForgetBurntCoins();

    protected override void OnContactEnter(Contact contact)
    {
        LiquidRemains.Note(contact, isLava: true);
        HandleOnCollision(contact.SceneObject);
    }

    protected override void OnTriggerEnter(Collider other) => HandleOnCollision(other.SceneObject);
}
