using System.Collections;

namespace Orvane.SceneFlow;

/// Lets an element float gently up and down, for as long as the screen is there.
public class UISlideUpDownAnimation : GameComponent
{
    [Designer] UIRect element;
    [Designer] Vector2Variable canvasSize;

    /// Up and down from where it stands, in parts of the canvas's height.
    [Designer] float magnitude;
    [Designer] float duration;

    Tween move;

    protected override void OnStarted() => StartRoutine(Float());

    IEnumerator Float()
    {
        yield return Wait.Seconds(0.5f);
        var (middle, way) = (element.LocalPosition.Y, magnitude * canvasSize.Value.Y);
        while (true)
        {
            if (!move.IsAlive)
            {
                move = Tween.LocalPositionY(element, middle + way, duration);
                way = -way;
            }
            yield return Wait.Seconds(0.2f);
        }
    }
}
