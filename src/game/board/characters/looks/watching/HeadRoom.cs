using Lavafall.Engine.Drawing;

namespace Lavafall;

/// Keeps a figure's head out of walls, pins and the boulder that leans on him, however it leans, recoils or turns: the whole
/// figure is drawn as far from them as its head needs, and enemies and princesses as far from whom they meet as both need. Who falls or
/// burns throws his limbs about, and needs room for them as well. Under a low ceiling it bends its knees, also at the top of a hop.
/// Its body stays where it is. Whoever begins in a narrow cell is a little smaller than others, from then on.
public sealed class HeadRoom : GameComponent
{
    const float TimeBetweenLooks = 0.15f, Sight = 1.8f, Air = 0.27f, Most = 0.8f, Haste = 9, Least = 0.003f;
    const float AirAbove = 0.16f, Chest = 1.3f, HalfHat = 0.45f, HalfBack = 0.8f, LowestCrouch = 0.72f, Slimmest = 0.88f;

    /// Who falls glides away from a wall: a leap in mid-air would be seen.
    const float HasteInFall = 20;

    /// Whoever is smaller is on his way through a portal.
    const float Smallest = 0.5f;

    /// As fast falls who has lost his footing.
    const float Falling = 2;

    /// After a fall, until he has put down his arms.
    const float SecondsToCalm = 0.4f;

    /// Of who has come down on his friend, or falls beside a wall.
    const float MostAside = 1.3f;

    /// A pit is no wider. Before he drops into it, he is above it, and he needs room for his boots.
    const float Pit = 3.2f, Hips = 0.5f, Below = 0.6f, Boots = 0.55f;

    /// So far a princess's hair and dress reach behind her. Ropes hold who is tied up to her place.
    const float Hair = 1;

    /// So far it is seen beside somebody's back.
    const float Cape = 0.15f;

    /// Closer to a wall than usual, to make room for somebody.
    const float Squeeze = 0.2f;

    /// From one place on the floor to the next one at which he looks for it.
    const float Sole = 0.2f;

    /// The cosine of how far a head hangs at most on somebody who doesn't fall.
    const float Upright = 0.75f;

    [Designer] SkeletalAnimation figure;
    [Designer] LayerMask walls;

    [PerGame] static readonly List<HeadRoom> all = [];

    Figure? owner;
    RigidBody? body;
    BeforeStones? stones;
    Limbs limbs;
    int head;
    /// Of the head; with its hat it may be wider.
    Vector2 middle, half;
    bool isFitted, liesBesideHer;
    /// When this one was struck down.
    bool? wasKingOnRight;
    float top, nextLook, endOfFall, left, right, leftWall, rightWall, ceiling = float.PositiveInfinity, crouch = 1;
    /// In the world, and in the figure's place within its owner, who turns round and shrinks with all that is in him.
    float shift, applied;
    /// Where he stood at the last frame.
    float lastX;
    /// With his hat out of the walls. He may lean back from somebody, and then throw up his head.
    float leastShift, mostShift;
    /// As far as there is a floor for his feet.
    float floorLeft = float.PositiveInfinity, floorRight = float.PositiveInfinity;
    /// Where there is room for all of him, as he lies.
    float furthestLeft = float.NegativeInfinity, furthestRight = float.PositiveInfinity;

    internal static List<HeadRoom> All => all;

    /// With its hat, as it is seen now.
    internal Rect Head
    {
        get
        {
            var (hat, chin, cheek) = (InWorld(middle.X, top), InWorld(middle.X, middle.Y - half.Y), InWorld(middle.X + half.X, top));
            return Rect.Around((hat + chin) / 2, Vector2.Abs(hat - chin) + 2 * Vector2.Abs(cheek - hat));
        }
    }

    /// So much of this smoke, steam or dust lies before his face that one can't read it: over two of its middle, its cheeks, brow and chin.
    internal bool IsHidden(List<ParticleSystem> smoke)
    {
        var hidden = 0;
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, 0), (-1, 0), (1, 0), (0, -1), (0, 1)])
        {
            var place = InWorld(middle.X + half.X * x / 2, middle.Y + half.Y * y / 2);
            if (smoke.Exists(one => one.SortingOrder >= figure.SortingOrder && one.Hides(place))) hidden++;
        }
        return hidden > 1;
    }

    /// On his back, away from the blow: 1 to the right, -1 to the left, and 0 when nobody has struck him down.
    internal float FallsTo => IsStruck ? -owner!.Ahead.X : 0;

    /// With his arms thrown up.
    internal bool Rejoices => owner is Enemy { State: ECharacterState.WIN };

    /// He comes to lie with so much room on both sides. His head may need some of it, but not more.
    internal void LieWith(float roomLeft, float roomRight) => (furthestLeft, furthestRight) = (-roomLeft, roomRight);

    protected override void OnCreated()
    {
        (owner, body, stones) = (GetComponent<Figure>(), GetComponent<RigidBody>(), GetComponent<BeforeStones>());
        (head, limbs) = (figure.Asset.Data.FindBone("head"), new(figure));
        if (Limbs.AreaOf(figure, "head") is not { } face) Enabled = false;
        else
        {
            var whole = face;
            foreach (var hat in Limbs.Hats)
                if (Limbs.AreaOf(figure, hat) is { } area) whole = whole.Encapsulate(area);
            (middle, half, top) = (new(whole.Center.X, face.Center.Y), new(whole.Size.X / 2, face.Size.Y / 2), whole.Max.Y);
        }
    }

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    /// Away from a wall at once, and back when there is room again.
    protected override void LateTick()
    {
        var unit = figure.Transform.Parent!.ToWorld.M11;
        var way = Transform.Position.X - lastX;
        lastX += way;
        if (MathF.Abs(unit) < Smallest) return;
        Apply(unit);
        // Who is struck falls where he is seen, but nobody comes down on his friend. Who only despairs, or sinks down, still needs room for his hat.
        var (aside, height) = owner is { IsDead: false } ? (Needed(), Height()) : IsUpright || IsComingDown ? (Needed(), 1) : (shift, 1);
        // Nobody sways with his arms while he burns.
        if (IsStruck && aside * shift > 0 && MathF.Abs(aside) < MathF.Abs(shift))
        {
            // A blow that throws him to the side where he has made room takes him into no wall there.
            if (way * shift > 0 && (shift < leastShift || shift > mostShift)) shift -= MathF.MinMagnitude(way, shift - aside);
            Apply(unit);
            aside = shift;
        }
        if (IsStruck) aside = WithinPit(Math.Clamp(aside, furthestLeft, furthestRight));
        // A pin beside his head may cover it, but no wall his body.
        else if (IsFalling) aside = WithinPit(aside);
        var back = 1 - MathF.Exp(-Haste * Time.Delta);
        if (MathF.Abs(aside - shift) >= Least)
        {
            var away = IsFalling ? 1 - MathF.Exp(-HasteInFall * Time.Delta) : 1;
            shift += (aside - shift) * (MathF.Abs(aside) > MathF.Abs(shift) && !liesBesideHer ? away : back);
            if (!IsStruck) shift = Math.Clamp(shift, leastShift, mostShift);
            Apply(unit);
        }
        if (MathF.Abs(height - crouch) < Least) return;
        var next = crouch + (height - crouch) * (height < crouch ? 1 : back);
        figure.Transform.LocalScale *= new Vector3(1, next / crouch, 1);
        crouch = next;
    }

    bool IsUpright => figure.GetSkeleton().BonePlace(head).M22 > Upright;

    bool IsComingDown => owner is KingCharacter && IsFalling;
    bool IsStruck => owner is { IsDead: true, OnlyMourns: false };
    bool IsFalling => body is { Simulated: true } && body.Velocity.Y < -Falling;

    void Apply(float unit)
    {
        if (applied == shift / unit) return;
        figure.Transform.LocalPosition += new Vector3(shift / unit - applied, 0, 0);
        applied = shift / unit;
    }

    /// The share of it that fits below the ceiling.
    float Height()
    {
        var feet = figure.Transform.Position.Y;
        var hat = HatInWorld(top).Y;
        return Math.Clamp((ceiling - AirAbove - feet) * crouch / MathF.Max(hat - feet, Chest), LowestCrouch, 1);
    }

    Vector2 HatInWorld(float height) => InWorld(middle.X, height);

    Vector2 InWorld(float x, float y) => figure.Transform.TransformPoint(Vector2.Transform(new(x, y), figure.GetSkeleton().BonePlace(head)));

    /// To the right, if it is positive.
    float Needed()
    {
        var place = HatInWorld(middle.Y);
        if (Time.Now >= nextLook) Look(place.Y);
        var (x, reach) = (place.X - shift, HalfWidth() + Air);
        if (!isFitted) Fit(reach);
        var (fromLeft, fromRight) = (left - (x - reach), x + reach - right);
        var way = fromLeft > 0 && fromRight > 0 ? (fromLeft - fromRight) / 2 : MathF.Max(fromLeft, 0) - MathF.Max(fromRight, 0);
        // Somebody else is no reason to stand in a wall.
        var (first, last) = (x - reach + Squeeze, x + reach - Squeeze);
        Include(InWorld(middle.X - half.X, top).X, InWorld(middle.X + half.X, top).X);
        if (IsFalling) endOfFall = Time.Now + SecondsToCalm;
        var isTumbling = Time.Now < endOfFall || IsStruck;
        if (isTumbling || Rejoices)
        {
            var seen = limbs.Reach();
            Include(seen.Left, seen.Right);
        }
        else if (owner is Princess { IsRooted: false })
        {
            var hair = figure.Transform.TransformPoint(new(-Hair, 0)).X;
            Include(hair, hair);
        }
        var (least, most) = (leftWall - first, rightWall - last);
        way = least < most ? Math.Clamp(way, least, most) : (least + most) / 2;
        if (owner is { OnlyMourns: true } and not Princess { IsRooted: true }) way = WithBack(way);
        var furthest = liesBesideHer || isTumbling ? MostAside : Most;
        way = isTumbling ? Math.Clamp(way, -furthest, furthest) : Math.Clamp(way, -MathF.Min(furthest, floorLeft), MathF.Min(furthest, floorRight));
        (leastShift, mostShift) = least < most ? (MathF.Min(least, way), MathF.Max(most, way)) : (-furthest, furthest);
        return way;

        void Include(float one, float other) =>
            (first, last) = (MathF.Min(first, MathF.Min(one, other) - shift), MathF.Max(last, MathF.Max(one, other) - shift));
    }

    /// Who despairs bends his head forwards. Then his hat may be before a pin, but his back isn't in the wall behind him.
    float WithBack(float way)
    {
        var seen = limbs.Reach();
        var (least, most) = (leftWall + Cape - seen.Left + shift, rightWall - Cape - seen.Right + shift);
        return least < most ? Math.Clamp(way, least, most) : way;
    }

    /// Whoever dies in a pit, or falls into it, stays between its walls, with his boots first of all, then with his head.
    float WithinPit(float aside)
    {
        var hips = Transform.Position2D + new Vector2(0, Hips);
        var ground = Layers.Mask("Ground");
        // Who only falls past what stands at its edge makes room for that first.
        if (IsStruck && !Physics.FindObstacle(hips, -Vector2.UnitY, Hips + Below, ground, out _)) hips.Y -= Hips + Below;
        if (!Physics.FindObstacle(hips, -Vector2.UnitX, Pit, ground, out var one) || !Physics.FindObstacle(hips, Vector2.UnitX, Pit, ground, out var other)
            || one.Distance + other.Distance > Pit) return aside;
        var seen = Head;
        return Between(Between(aside, seen.Min.X - shift, seen.Max.X - shift), hips.X - Boots, hips.X + Boots);

        float Between(float way, float first, float last)
        {
            var (least, most) = (hips.X - one.Distance - first, hips.X + other.Distance - last);
            return least < most ? Math.Clamp(way, least, most) : (least + most) / 2;
        }
    }

    /// As it is bent at the moment.
    float HalfWidth()
    {
        var bent = figure.GetSkeleton().BonePlace(head);
        return new Vector2(half.X * bent.M11, half.Y * bent.M21).Length() * MathF.Abs(figure.Transform.WorldScale.X);
    }

    void Fit(float reach)
    {
        isFitted = true;
        var size = Math.Clamp(((right - left) / 2 - Air) / (reach - Air), Slimmest, 1);
        figure.Transform.LocalScale *= new Vector3(size, size, 1);
    }

    void Look(float height)
    {
        nextLook = Time.Now + TimeBetweenLooks;
        var (x, tall) = (Transform.Position.X, half.Y * figure.Transform.WorldScale.Y);
        left = leftWall = x - Room(-Vector2.UnitX);
        right = rightWall = x + Room(Vector2.UnitX);
        liesBesideHer = owner is KingCharacter { IsDead: true } && IsBesidePrincess();
        foreach (var other in all)
        {
            // Then his enemy has to step back.
            if (other == this || !IsMeeting(other) || liesBesideHer && other.owner is Enemy) continue;
            var between = (x + other.Transform.Position.X) / 2;
            // The king walks past somebody who has sunk down, who doesn't leap to his other side for it.
            if (IsStruck && other.owner is KingCharacter && (wasKingOnRight ??= between > x) != between > x) continue;
            if (between > x) right = MathF.Min(right, between);
            else left = MathF.Max(left, between);
        }
        if (stones?.Boulder is { } boulder) MakeRoomFor(boulder.Bounds, x, height - tall);
        ceiling = MathF.Min(CeilingAt(x - HalfHat), CeilingAt(x + HalfHat));
        (floorLeft, floorRight) = (FloorTo(-Vector2.UnitX), FloorTo(Vector2.UnitX));

        // Beside the forehead, the nose and the chin: a pin may end between them.
        float Room(Vector2 side) => MathF.Min(RoomAt(height, side), MathF.Min(RoomAt(height + tall, side), RoomAt(height - tall, side)));

        float RoomAt(float y, Vector2 side)
        {
            var room = Physics.FindObstacle(new(x, y), side, Sight, walls, out var wall) ? wall.Distance : float.PositiveInfinity;
            return MathF.Min(room, WallBreak.Find(new(x, y), side, Sight) ?? room);
        }
    }

    /// Whose place has no floor, such as on a friend or in the air, needs none beside it.
    float FloorTo(Vector2 side)
    {
        var feet = Transform.Position2D;
        if (!RoomToFall.IsFloor(feet)) return float.PositiveInfinity;
        for (var way = Sole; way <= Most + Boots; way += Sole)
            if (!RoomToFall.IsFloor(feet + way * side)) return MathF.Max(way - Sole - Boots, 0);
        return float.PositiveInfinity;
    }

    /// It is round: beside his chin it is wider than beside his crown, and often widest beside his back.
    void MakeRoomFor(Rect boulder, float x, float chin)
    {
        var (radius, feet) = (boulder.Width / 2, Transform.Position.Y);
        var wide = MathF.Max(WideAt(chin), WideAt(Math.Clamp(boulder.Center.Y, feet, MathF.Max(chin, feet))) + HalfBack - HalfWidth() - Air);
        if (boulder.Center.X < x) left = MathF.Max(left, boulder.Center.X + wide);
        else right = MathF.Min(right, boulder.Center.X - wide);

        float WideAt(float height)
        {
            var above = height - boulder.Center.Y;
            return MathF.Abs(above) < radius ? MathF.Sqrt(radius * radius - above * above) : float.NegativeInfinity;
        }
    }

    /// Who has struck the king or the princess down steps back as well.
    bool IsMeeting(HeadRoom other) => (owner is Enemy or Princess || other.owner is Enemy or Princess)
        && other.owner is { IsDead: false } or KingCharacter or Princess
        && MathF.Abs(other.Transform.Position.Y - Transform.Position.Y) < Chest;

    bool IsBesidePrincess()
    {
        foreach (var other in all)
            if (other.owner is Princess && IsMeeting(other) && MathF.Abs(other.Transform.Position.X - Transform.Position.X) < Sight) return true;
        return false;
    }

    float CeilingAt(float x)
    {
        var chest = new Vector2(Math.Clamp(x, left + AirAbove, MathF.Max(right - AirAbove, left + AirAbove)), Transform.Position.Y + Chest);
        // What is lower than a crouch is no ceiling, but something beside him.
        return Physics.FindObstacle(chest, Vector2.UnitY, 2 * Sight, walls, out var wall) && wall.Distance > Chest / 2
            ? chest.Y + wall.Distance : float.PositiveInfinity;
    }
}
