namespace Orvane.Component;

/// Sees everything around a point.
public class RangeSensor : Sensor
{
    [Designer] float radius = 1;
    [Designer] Transform center;

    readonly List<Collider> _hits = [];

    private protected override void Scan()
    {
        Physics.OverlapCircle(ToWorld(center.LocalPosition.XY()), radius, layer, _hits);
        for (var i = 0; i < _hits.Count; i++) HandleHit(_hits[i]);
    }
}

/// The same under its other name: the game is flat.
public class RangeSensor2D : RangeSensor;
