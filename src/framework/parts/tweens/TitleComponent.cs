/*
 * Turns the title from 0 to one side, then swings it between both sides, while a second tween
 * scales it between the two constants.
 */
namespace Orvane.Component;

/// Lets a title swing and breathe while it is enabled.
public class TitleComponent : GameComponent
{
    const float Small = 0.95f, Large = 1.05f;

    [Designer] float timeOneStep = 0.3f;
    [Designer] float rotateStep = 2;

    Tween _tweenScale, _tweenRotate;

    protected override void OnEnabled()
    {
        Transform.SetRotationZ(0);
        // The first turn covers half a swing in half the time: with the defaults 2 degrees in 0.3
        // seconds, then 4 degrees from 2 to -2 in 0.6. The field passes on to the swing, so
        // OnDisabled stops whichever runs.
        _tweenRotate = Tween.Rotation(Transform, new(0, 0, rotateStep), timeOneStep).OnComplete(SwingBack);
        Transform.SetScale(Small);
        _tweenScale = Tween.Scale(Transform, Large, Swing);
    }

    protected override void OnDisabled()
    {
        _tweenScale.Stop();
        _tweenRotate.Stop();
    }

    void SwingBack() => _tweenRotate = Tween.Rotation(Transform, new(0, 0, -rotateStep), Swing);

    TweenOptions Swing => new(2 * timeOneStep) { Cycles = -1, CycleMode = CycleMode.Yoyo };
}
