namespace Lavafall;

/// What is around somebody: walls, pins, edges, the ceiling, a boulder, and whom he meets.
public sealed partial class HeadRoom
{
    const float TimeBetweenLooks = 0.15f, Sight = 1.8f, Chest = 1.3f, HalfHat = 0.45f, HalfBack = 0.8f;

    /// A pit is no wider. Before he drops into it, he is above it.
    const float Pit = 3.2f, Hips = 0.5f, Below = 0.6f;

    /// From one place on the floor to the next one at which he looks for it.
    const float Sole = 0.2f;

    [Designer] LayerMask walls;

    /// Halfway to whom he meets, if that is nearer than a wall or a pin.
    float left, right;
    float leftPin, rightPin, leftWall, rightWall;
    /// The walls beside his hips.
    float leftBelow, rightBelow;
    float nextLook, ceiling = float.PositiveInfinity;
    /// As far as there is one for his feet.
    Leeway floor;
    bool liesBesideHer;
    /// From the king, who sinks down at a wall, with his head towards him.
    bool stepsBack;
    /// When this one was struck down.
    bool? wasKingOnRight;

    void Look(float height)
    {
        nextLook = IsFalling || IsStruck ? Time.Now : Time.Now + TimeBetweenLooks;
        var (x, tall) = (Transform.Position.X, half.Y * figure.Transform.WorldScale.Y);
        var ground = Layers.Mask("Ground");
        (leftWall, rightWall) = (x - Room(-Vector2.UnitX, ground), x + Room(Vector2.UnitX, ground));
        left = leftPin = x - Room(-Vector2.UnitX, walls);
        right = rightPin = x + Room(Vector2.UnitX, walls);
        stepsBack = false;
        liesBesideHer = owner is KingCharacter { IsDead: true } && IsBesidePrincess();
        foreach (var other in all)
        {
            // Then his enemy has to step back.
            if (other == this || !IsMeeting(other) || liesBesideHer && other.owner is Enemy) continue;
            var (isOnRight, between) = (other.Transform.Position.X > x, (x + other.Transform.Position.X) / 2);
            // The king walks past somebody who has sunk down, who doesn't leap to his other side for it.
            if (IsStruck && other.owner is KingCharacter && (wasKingOnRight ??= isOnRight) != isOnRight) continue;
            if (owner is Enemy { IsDead: false } && other.IsStruck && (isOnRight ? other.Head.Min.X < between : other.Head.Max.X > between))
                (stepsBack, between) = (true, isOnRight ? other.Head.Min.X : other.Head.Max.X);
            if (isOnRight) right = MathF.Min(right, between);
            else left = MathF.Max(left, between);
        }
        if (stones?.Boulder is { } boulder) MakeRoomFor(boulder.Bounds, x, height - tall);
        ceiling = MathF.Min(CeilingAt(x - HalfHat), CeilingAt(x + HalfHat));
        floor = new(-FloorTo(-Vector2.UnitX), FloorTo(Vector2.UnitX));
        LookBelow();

        // Beside the forehead, the nose and the chin: a pin may end between them.
        float Room(Vector2 side, LayerMask layers) =>
            MathF.Min(RoomAt(height, side, layers), MathF.Min(RoomAt(height + tall, side, layers), RoomAt(height - tall, side, layers)));

        float RoomAt(float y, Vector2 side, LayerMask layers)
        {
            var room = Physics.FindObstacle(new(x, y), side, 2 * Sight, layers, out var wall) ? wall.Distance : float.PositiveInfinity;
            return MathF.Min(room, WallBreak.Find(new(x, y), side, Sight) ?? room);
        }
    }

    /// Beside his hips, or below his boots while he hangs over a pit.
    void LookBelow()
    {
        var (hips, ground) = (Transform.Position2D + new Vector2(0, Hips), Layers.Mask("Ground"));
        if (IsStruck && !Physics.FindObstacle(hips, -Vector2.UnitY, Hips + Below, ground, out _)) hips.Y -= Hips + Below;
        leftBelow = Physics.FindObstacle(hips, -Vector2.UnitX, Pit, ground, out var one) ? hips.X - one.Distance : float.NegativeInfinity;
        rightBelow = Physics.FindObstacle(hips, Vector2.UnitX, Pit, ground, out var other) ? hips.X + other.Distance : float.PositiveInfinity;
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
        var wide = MathF.Max(WideAt(chin), WideAt(Math.Clamp(boulder.Center.Y, feet, MathF.Max(chin, feet))) + HalfBack - Head.Width / 2 - Air);
        if (boulder.Center.X < x) left = MathF.Max(left, boulder.Center.X + wide);
        else right = MathF.Min(right, boulder.Center.X - wide);

        float WideAt(float height)
        {
            var above = height - boulder.Center.Y;
            return MathF.Abs(above) < radius ? MathF.Sqrt(radius * radius - above * above) : float.NegativeInfinity;
        }
    }

    /// Who has struck the king or the princess down steps back as well. A dragon doesn't for somebody far away, however long his neck is.
    bool IsMeeting(HeadRoom other) => (owner is Enemy or Princess || other.owner is Enemy or Princess)
        && other.owner is { IsDead: false } or KingCharacter or Princess
        && Vector2.Abs(other.Transform.Position2D - Transform.Position2D) is { X: < 2 * Sight, Y: < Chest };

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
