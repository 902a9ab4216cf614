namespace Lavafall;

/// Between walls and pins nobody swings his weapon, or it would go through them: who threatens or rejoices there keeps it before
/// him, as he stands, and who strikes doesn't reach back into a wall behind him. Who dies in a pit, or burns between two pins, throws
/// up his arms. It changes nothing but his looks.
public sealed class RoomToSwing : GameComponent
{
    const float TimeBetweenLooks = 0.15f, Reach = 2.4f, Chest = 1.3f, Hips = 0.5f;

    /// So wide is a pit. Who burns throws his arms further, and a weapon with them.
    const float Pit = 3.2f, Flailing = 3.5f;
    const int Track = 7;

    [Designer] SkeletalAnimation figure;
    [Designer] LayerMask walls;
    /// The animations that need room.
    [Designer] string[] swings = [];
    /// What he does instead of reaching back, for each blow.
    [Designer] Dictionary<string, string> blows = [];

    Figure? owner;
    Overlay arms;
    int weapon;
    string shown = "";
    float nextLook;

    protected override void OnCreated()
    {
        (owner, arms) = (GetComponent<Figure>(), new(figure, Track));
        weapon = figure.Asset.Data.FindSlot("weapon");
    }

    protected override void Tick()
    {
        if (Time.Now < nextLook && figure.AnimationName == shown) return;
        (nextLook, shown) = (Time.Now + TimeBetweenLooks, figure.AnimationName);
        arms.Play(owner is { IsDead: true } ? IsBetweenWalls(Hips, Pit) || shown == "die-fire" && IsNarrowForBurning() ? "arms-up" : ""
            : IsArmed ? Fitting() : "");
    }

    bool IsArmed => weapon >= 0 && figure.GetSkeleton().IsVisible(weapon);

    string Fitting()
    {
        if (blows.TryGetValue(shown, out var blow)) return IsBlocked(new(-MathF.Sign(figure.Transform.ToWorld.M11), 0)) ? blow : "";
        return Array.IndexOf(swings, shown) >= 0 && IsNarrow() ? "hold-still" : "";
    }

    /// One wall is enough for a weapon.
    bool IsNarrowForBurning() => IsArmed && IsNarrow() || IsBetweenWalls(Chest, Flailing);
    bool IsNarrow() => IsBlocked(Vector2.UnitX) || IsBlocked(-Vector2.UnitX);
    bool IsBlocked(Vector2 side) => Room(side, Chest, Reach) < Reach;
    bool IsBetweenWalls(float height, float width) => Room(Vector2.UnitX, height, width) + Room(-Vector2.UnitX, height, width) < width;

    float Room(Vector2 side, float height, float most) =>
        Physics.FindObstacle(Transform.Position2D + new Vector2(0, height), side, most, walls, out var wall) ? wall.Distance : most;
}
