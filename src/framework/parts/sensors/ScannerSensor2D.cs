namespace Orvane.Component;

[Flags]
public enum RaycastType
{
    /// The way of each point since the last scan.
    Horizontal = 1,
    /// The row of points as it is now.
    Vertical = 2,
    /// From where each point was to where its neighbour is: closes the gaps of a fast swing.
    IntersectionTop = 4,
    IntersectionBottom = 8,
}

/// Sees what a row of points sweeps over while its object moves: a blade, for example.
public class ScannerSensor2D : Sensor
{
    [Designer] int sensorNumber = 2;
    [Designer] RaycastType raycastType;
    [Designer] Transform start;
    [Designer] Transform end;

    Vector2[] _sensors = [];
    Vector2[] _lastPositions = [];

    private protected override void Init()
    {
        _sensors = RaySensor.Row(start.LocalPosition.XY(), end.LocalPosition.XY(), sensorNumber);
        _lastPositions = new Vector2[sensorNumber];
    }

    /// Motion counts from now on.
    public override void Pulse()
    {
        for (var i = 0; i < _sensors.Length; i++) _lastPositions[i] = ToWorld(_sensors[i]);
        base.Pulse();
    }

    private protected override void Scan()
    {
        for (var i = 0; i < _sensors.Length; i++)
        {
            var (before, now) = (_lastPositions[i], ToWorld(_sensors[i]));
            if (Has(RaycastType.Horizontal)) Look(before, now);
            if (Has(RaycastType.IntersectionTop) && i > 0) Look(before, ToWorld(_sensors[i - 1]));
            if (Has(RaycastType.IntersectionBottom) && i < _sensors.Length - 1) Look(before, ToWorld(_sensors[i + 1]));
            _lastPositions[i] = now;
        }
        if (Has(RaycastType.Vertical) && _sensors.Length > 0) Look(_lastPositions[0], _lastPositions[^1]);
    }

    bool Has(RaycastType type) => raycastType.HasFlagUnsafe(type);
}
