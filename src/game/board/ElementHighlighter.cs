/*
 * Swings its object's scale in a routine that OnStarted begins, then fades and destroys the
 * object. The routine ends by itself after its steps, or an event calls Stop, which halts it first
 * so that the size stands still during the fade.
 */
namespace Lavafall;

/// A mark that throbs over something worth a look, until the level is decided, a tape or a rope is cut, or it has tired.
public sealed class ElementHighlighter : GameComponent
{
    const int Steps = 200, StepsBetweenPauses = 10;
    const float Pause = 2, FadeTime = 1;

    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] float upscaleRatio = 1.1f;
    [Designer] float deltaScaleRatio = 0.02f;
    [Designer] float startDelay = 4;
    [Designer] float timeDelayEachStep = 0.02f;

    SpriteRenderer look;
    RoutineHandle scaling;
    bool isStopped;

    protected override void OnStarted()
    {
        look = Need<SpriteRenderer>();
        scaling = StartRoutine(Throb());
        Listen(winLevelEvent, loseLevelEvent, Stop);
        ContainerScissor.scissorCutEvent += Stop;
        Rope.ropeCutEvent += Stop;
    }

    protected override void OnDestroyed()
    {
        // These events are reached through the class, and would go on holding and calling this
        // object after it is gone.
        ContainerScissor.scissorCutEvent -= Stop;
        Rope.ropeCutEvent -= Stop;
    }

    void Stop()
    {
        if (isStopped) return;
        isStopped = true;
        scaling.Stop();
        Fade();
    }

    /// Grows on even steps, shrinks on odd ones.
    IEnumerator Throb()
    {
        var small = Transform.LocalScale;
        // A share of the first size: from 1, the defaults add 0.02 at a time up to about 1.1, in
        // some five increments. Depth stays.
        var delta = new Vector3(small.X, small.Y, 0) * deltaScaleRatio;
        yield return Wait.Seconds(startDelay);
        // A step is a whole swing one way, not one increment; it advances only when its limit is
        // reached.
        for (var step = 0; step < Steps;)
        {
            var scale = Transform.LocalScale;
            if (step % 2 == 0 && scale.X < small.X * upscaleRatio) Transform.LocalScale += delta;
            else if (step % 2 == 1 && scale.X > small.X) Transform.LocalScale -= delta;
            else step++;
            if (step > 0 && step % StepsBetweenPauses == 0)
            {
                yield return Wait.Seconds(Pause);
                // Leaves the step that paused. Otherwise step 10 would pause again after each
                // increment of its growth.
                step++;
            }
            else yield return Wait.Seconds(timeDelayEachStep);
        }
        Fade();
    }

    void Fade() => Tween.Custom(look.Alpha, 0, FadeTime, alpha => look.Alpha = alpha, look)
        .OnComplete(() => SceneObject.Destroy());
}
