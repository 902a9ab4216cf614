using Lavafall.Engine.Animation;

namespace Lavafall;

/// Who falls on his back needs a free piece of floor for it: no wall, pin or chest, no edge, and nobody who stands or lies there.
/// He turns to the side that has it, and slides as far as he must. He lies on the floor, however stout he is.
sealed class RoomToFall(SkeletalAnimation look, Transform figure)
{
    /// From his place to his heels, as he lies.
    const float Legs = 1.8f;

    const float Chest = 1, Knee = 0.5f, Seconds = 0.4f, Sight = 4.5f;

    const float SecondsToSlip = 0.15f;

    /// Pressed together, he is still himself.
    const float Narrowest = 0.5f;

    /// The highest slope on which somebody lies, from his head to his heels, and what is too little to be one.
    const float Steepest = 1.5f, Even = 0.15f;

    /// He turns round for a way that is shorter by this.
    const float WorthATurn = 0.5f;

    /// What is as wide as this hides a head. Coins and small stones don't count.
    const float Wide = 1.1f;

    /// Hair, arms and weapons may touch.
    const float Touch = 0.35f;

    /// Elbows are rounder than the boxes around them.
    const float Round = 0.2f;

    const float StepAlongFloor = 0.4f, HighestStep = 0.45f, SameFloor = 1.5f;

    /// From his place to the top of his head, as he lies. A crown rolls on a little.
    readonly float back = look.Asset.Data.FindSlot("crown") >= 0 ? 2
        : MathF.Max(1.3f, Limbs.ReachLater(look).Behind * MathF.Abs(look.Transform.WorldScale.X));

    /// He would have to slide less if he fell to his other side.
    internal bool IsBetterTurned()
    {
        var (behind, before) = Around();
        return behind + before >= back + Legs && MathF.Abs(Slide(before, behind)) < MathF.Abs(Slide(behind, before)) - WorthATurn;
    }

    /// False where it is too narrow for him.
    internal bool Make()
    {
        var (behind, before) = Around();
        if (behind + before < back + Legs) return false;
        var way = Slide(behind, before);
        if (way != 0) Tween.PositionX(figure, figure.Position.X + Ahead * way, Seconds);
        Lift(Limbs.ReachLater(look).Below - Round);
        // His boots may touch the wall. It would cut his head, and what he wears on it.
        var (atHead, atFeet) = (behind + way - back, before - way - Legs + Touch);
        figure.SceneObject.GetComponent<HeadRoom>()?.LieWith(Ahead > 0 ? atHead : atFeet, Ahead > 0 ? atFeet : atHead);
        return true;
    }

    void Lift(float height)
    {
        if (height <= 0) return;
        var done = 0f;
        Tween.Custom(0, height * look.Transform.LocalScale.Y, Seconds, now =>
        {
            look.Transform.LocalPosition += new Vector3(0, now - done, 0);
            done = now;
        }, look);
    }

    /// Who is pressed flat so many seconds from now slips away from edges, walls and the rim of the screen, and is narrower where he has
    /// no room between them. On a slope he lies along it.
    internal void LieFlat(float seconds)
    {
        var (place, size) = (figure.Position2D, MathF.Abs(look.Transform.WorldScale.X));
        var (left, right, _) = Limbs.ReachLater(look, seconds);
        (left, right) = Ahead > 0 ? (left * size, right * size) : (right * size, left * size);
        if (LieAlongSlope(place, left, right)) return;
        var (roomLeft, roomRight) = (Around(-Vector2.UnitX), Around(Vector2.UnitX));
        var share = Math.Clamp((roomLeft + roomRight) / (left + right), Narrowest, 1);
        if (share < 1) look.Transform.LocalScale *= new Vector3(share, 1, 1);
        (left, right) = (left * share, right * share);
        var way = share < 1 ? (left - roomLeft + roomRight - right) / 2 : MathF.Max(left - roomLeft, 0) - MathF.Max(right - roomRight, 0);
        if (way != 0) Tween.PositionX(figure, place.X + way, SecondsToSlip);
        figure.SceneObject.GetComponent<HeadRoom>()?.LieWith(MathF.Max(roomLeft + way - left, 0), MathF.Max(roomRight - way - right, 0));

        float Around(Vector2 side) => Floor(place, side, Things(place, side, MathF.Min(Wall(place, side, left + right), View(place, side)), "Ball"));
    }

    /// Up to its edge, for who is seen.
    static float View(Vector2 place, Vector2 side)
    {
        if (Camera.Main is not { } eye) return float.PositiveInfinity;
        var (first, last) = (eye.ScreenToWorld(default).X, eye.ScreenToWorld(new(Screen.Width, 0)).X);
        return place.X < first || place.X > last ? float.PositiveInfinity : side.X < 0 ? place.X - first : last - place.X;
    }

    bool LieAlongSlope(Vector2 place, float left, float right)
    {
        if (FloorAt(place.X) is not { } middle || FloorAt(place.X - left) is not { } one || FloorAt(place.X + right) is not { } other
            || MathF.Abs(other - one) is < Even or > Steepest || MathF.Abs(middle - float.Lerp(one, other, left / (left + right))) > Even) return false;
        var lying = look.Transform;
        lying.LocalEulerAngles = new(0, 0, MathF.Atan2(other - one, left + right) * Angles.ToDegrees * Ahead);
        lying.LocalPosition += new Vector3(0, (middle - place.Y) / lying.Parent!.WorldScale.Y, 0);
        return true;

        // What is as high as that is a wall.
        float? FloorAt(float x) => Physics.FindObstacle(new(x, place.Y + Steepest), -Vector2.UnitY, 2 * Steepest, Layers.Mask("Ground"), out var floor)
            && floor.Distance > 0 ? floor.Point.Y : null;
    }

    /// Ahead, if it is positive.
    float Slide(float behind, float before) => behind < back ? back - behind : MathF.Min(before - Legs, 0);

    float Ahead => MathF.Sign(Vector2.TransformNormal(Vector2.UnitX, figure.ToWorld).X);

    (float Behind, float Before) Around() => (Room(new(-Ahead, 0)), Room(new(Ahead, 0)));

    float Room(Vector2 side)
    {
        var place = figure.Position2D;
        var most = Things(place, side, Wall(place, side, Sight), "Ball", "Stone");
        foreach (var other in (ReadOnlySpan<GameComponent>)[.. Runtime.Current.Scenes.FindAll<Figure>(), .. Runtime.Current.Scenes.FindAll<PetCharacter>()])
            if (other.Transform != figure && MathF.Abs(other.Transform.Position.Y - place.Y) < SameFloor) most = MathF.Min(most, RoomBefore(other, place.X, side.X));
        return Floor(place, side, most);
    }

    static float Wall(Vector2 place, Vector2 side, float most)
    {
        foreach (var height in (ReadOnlySpan<float>)[Chest, Knee])
            if (Physics.FindObstacle(place + new Vector2(0, height), side, most, Layers.Mask("Ground", "Pin"), out var wall)) most = wall.Distance;
        return most;
    }

    static float Things(Vector2 place, Vector2 side, float most, params ReadOnlySpan<string> layers)
    {
        var things = new List<RayHit>();
        Physics.RaycastAll(place + new Vector2(0, Knee), side, most, Layers.Mask(layers), things);
        foreach (var thing in things)
            if (thing.Distance > 0 && !thing.Collider.IsTrigger && thing.Collider.Bounds.Width >= Wide) most = MathF.Min(most, thing.Distance);
        return most;
    }

    /// Who has gone up in smoke is in nobody's way.
    static float RoomBefore(GameComponent other, float x, float side)
    {
        if (other.SceneObject.GetComponentInChildren<SkeletalAnimation>() is not { Enabled: true, Bounds: var seen }) return float.PositiveInfinity;
        if ((seen.Center.X - x) * side <= 0) return float.PositiveInfinity;
        return MathF.Max((side > 0 ? seen.Min.X - x : x - seen.Max.X) + Touch, 0);
    }

    /// Up to its edge. Who is in the air falls on.
    static float Floor(Vector2 place, Vector2 side, float most)
    {
        if (!IsFloor(place)) return most;
        for (var way = StepAlongFloor; way < most; way += StepAlongFloor)
            if (!IsFloor(place + side * way)) return way - StepAlongFloor;
        return most;
    }

    internal static bool IsFloor(Vector2 place) =>
        Physics.FindObstacle(place + new Vector2(0, HighestStep), -Vector2.UnitY, 2 * HighestStep, Layers.Mask("Ground", "Pin"), out _);
}
