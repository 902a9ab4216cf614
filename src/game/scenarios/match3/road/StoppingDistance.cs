namespace Orvane.Match3;

/// Tells the camera of a road how far it runs on past the king who has stopped. It finds the side by itself.
public sealed class StoppingDistance : GameComponent
{
    [Designer] ScriptableEventVector2 distanceAndSide;
    [Designer] ScriptableEventFloat distance;

    protected override void OnCreated() => Listen(distanceAndSide, way => distance.Raise(way.X));
}
