namespace Orvane.UI;

/// Bends a line of text along a curve when it is switched on. After another text, switch it off and on again.
public class CurveTMP : GameComponent
{
    /// The lift from the left edge, 0, to the right one, 1.
    [Designer] Curve vertexCurve = new(new(0, 0), new(0.25f, 2), new(0.5f, 0), new(0.75f, 2), new(1, 0));
    [Designer] float curveScale = 1;

    protected override void OnEnabled() => Need<Text>().Block.Bend(at => vertexCurve.At(at) * curveScale);
}
