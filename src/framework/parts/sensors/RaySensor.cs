namespace Orvane.Component;

public enum RayDirection { Left, Right, Top, Bottom, Forward, Back }

/// Looks in one direction along a row of parallel rays. Forward and back are out of the board: there, a ray is a point.
public class RaySensor : Sensor
{
    [Designer] int sensorNumber = 2;

    /// Half the width of the row.
    [Designer] float radius = 1;
    [Designer] float range = 1;
    [Designer] RayDirection direction;

    /// The middle of the row.
    [Designer] Transform? start;

    Vector2[] _sensors = [];

    /// The way from the middle of the row to its first ray.
    private protected virtual Vector2 FirstRay(RayDirection direction) => direction switch
    {
        RayDirection.Left or RayDirection.Right => -Vector2.UnitY,
        RayDirection.Top or RayDirection.Bottom or RayDirection.Forward or RayDirection.Back => -Vector2.UnitX,
        _ => throw new ArgumentOutOfRangeException(nameof(direction), direction, $"{Name} can't look there."),
    };

    private protected override void Init()
    {
        var (left, right) = (Vector2.Zero, Vector2.Zero);
        if (HasSource && start != null)
        {
            var (middle, side) = (start.LocalPosition.XY(), FirstRay(direction) * radius);
            (left, right) = (middle + side, middle - side);
        }
        _sensors = Row(left, right, sensorNumber);
    }

    private protected override void Scan()
    {
        var way = range * direction switch
        {
            RayDirection.Left => -Vector2.UnitX,
            RayDirection.Right => Vector2.UnitX,
            RayDirection.Top => Vector2.UnitY,
            RayDirection.Bottom => -Vector2.UnitY,
            _ => Vector2.Zero,
        };
        foreach (var sensor in _sensors)
        {
            var from = ToWorld(sensor);
            Look(from, from + way);
        }
    }

    /// Points that are evenly spread from one end to the other.
    internal static Vector2[] Row(Vector2 first, Vector2 last, int count)
    {
        var row = new Vector2[count];
        for (var i = 0; i < count; i++) row[i] = Vector2.Lerp(first, last, i / MathF.Max(1, count - 1));
        return row;
    }
}

/// Looks along the board only. When it looks sideways, its first ray is the upper one.
public class RaySensor2D : RaySensor
{
    private protected override Vector2 FirstRay(RayDirection direction) => direction switch
    {
        RayDirection.Left or RayDirection.Right => Vector2.UnitY,
        RayDirection.Top or RayDirection.Bottom => -Vector2.UnitX,
        _ => throw new ArgumentOutOfRangeException(nameof(direction), direction, $"{Name} can't look there."),
    };
}
