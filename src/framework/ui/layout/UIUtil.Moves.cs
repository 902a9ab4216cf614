/*
 * Slides, scales and resizes interface elements over time, mostly by setting a start state at once
 * and letting a tween lead to the end state. The public methods work out start and end; SlideOut
 * and Scale hold what their variants share, and Run puts the tween in the caller's list and turns
 * its completion into a task. Methods that return void drop that task, so only their callback
 * tells of the end. Resting places and scales are read from the element when a move begins, so
 * begin it while the element is at rest.
 */
using System.Collections;
using Lavafall.Engine.Animation;

namespace Orvane.SceneFlow;

// Moves. Each tween joins the caller's list; stopped with it, it makes none of its calls, and its task never ends.
public static partial class UIUtil
{
    /// In from a side of the screen to where the element stands.
    public static void SlideHorizontal(EngineComponent element, List<Tween> tweens, Vector2 canvasSize, float duration,
        Direction slideFrom, Action? callback = null)
    {
        // Read before the jump, as this is also where the tween ends. With x = 40 and a canvas
        // 1000 wide, Left starts at -960 and Right at 1040.
        var x = Place(element).X;
        SetLocalPositionX(element, x + Outwards(slideFrom, Direction.Left) * canvasSize.X);
        element.SceneObject.SetActive(true);
        Run(Tween.LocalPositionX(element.Transform, x, duration), tweens, callback);
    }

    /// Out of the screen; then the element stands in its place again, switched off.
    public static Task SlideOutHorizontal(EngineComponent element, List<Tween> tweens, Vector2 canvasSize,
        float duration, Direction slideTo, Action? callback = null) =>
        SlideOut(element, tweens, new(Outwards(slideTo, Direction.Left) * canvasSize.X, 0), duration, true, callback);

    /// <summary>
    /// Starts from wherever the element stands, so the caller puts it at its starting height first.
    /// </summary>
    public static void SlideVertical(EngineComponent element, List<Tween> tweens, float endY, float duration,
        Action? callback = null)
    {
        element.SceneObject.SetActive(true);
        Run(Tween.LocalPositionY(element.Transform, endY, duration), tweens, callback);
    }

    /// <summary>
    /// Down is the negative side here, as y grows upwards.
    /// </summary>
    public static Task SlideOutVertical(EngineComponent element, List<Tween> tweens, Vector2 canvasSize, float duration,
        Direction slideTo, bool isDisableTargetOnCompleted, Action? callback = null) =>
        SlideOut(element, tweens, new(0, Outwards(slideTo, Direction.Down) * canvasSize.Y), duration,
            isDisableTargetOnCompleted, callback);

    /// <summary>
    /// Leaves the active state alone: an element that is switched off has to be switched on by the
    /// caller.
    /// </summary>
    public static void ScaleUp(EngineComponent element, List<Tween> tweens, float duration, Action? callback = null)
    {
        element.Transform.LocalScale = Vector3.Zero;
        Run(Tween.Scale(element.Transform, 1, duration), tweens, callback);
    }

    /// Then the element is switched off, and has its full size again.
    public static Task ScaleDown(EngineComponent element, List<Tween> tweens, float duration, Action? callback = null)
    {
        element.Transform.LocalScale = Vector3.One;
        return Run(Tween.Scale(element.Transform, 0, duration), tweens, () =>
        {
            // Full size comes back before the callback, so whoever switches the element on again
            // finds it visible.
            element.Transform.LocalScale = Vector3.One;
            element.SceneObject.SetActive(false);
            callback?.Invoke();
        });
    }

    /// `isKeepScaleAfterFinishing`: the scale from before comes back at the end.
    public static void ScaleTo(EngineComponent element, List<Tween> tweens, Vector3 startScale, Vector3 endScale,
        bool isKeepScaleAfterFinishing, float duration, Ease ease, Action? callback = null) =>
        Scale(element, tweens, startScale, endScale, isKeepScaleAfterFinishing, (duration, ease), callback);

    /// <summary>
    /// The bare duration becomes the TweenOptions, so no ease is chosen here.
    /// </summary>
    public static Task ScaleToAsync(EngineComponent element, List<Tween> tweens, Vector3 startScale, Vector3 endScale,
        bool isKeepScaleAfterFinishing, float duration, Action? callback = null) =>
        Scale(element, tweens, startScale, endScale, isKeepScaleAfterFinishing, duration, callback);

    public static void AnimateAlphaSkeletonGraphic(SkeletalGraphic graphic, float endAlpha, List<Tween> tweens,
        float duration) => tweens.Add(Tween.Alpha(graphic, endAlpha, duration));

    /// <summary>
    /// Two tweens of equal duration join the list, place first, then size. The callback hangs on
    /// the size tween alone, and stopping the move means stopping both.
    /// </summary>
    public static void AnimateSizeAndPosition(EngineComponent element, List<Tween> tweens, Action? callback,
        Vector2 previousSize, Vector2 previousPosition, Vector2 newSize, Vector2 newPosition, float duration)
    {
        SetSize(element, previousSize);
        SetLocalPosition(element, previousPosition);
        tweens.Add(Tween.LocalPosition(element.Transform, new(newPosition, 0), duration));
        Run(Tween.SizeDelta(Rect(element), newSize, duration), tweens, callback);
    }

    /// Flies in from anywhere on the diagonal.
    public static void AnimateSizeAndPositionRandomly(EngineComponent element, List<Tween> tweens,
        float duration = 0.5f, Action? callback = null)
    {
        // Kept first, because the call below overwrites both with the random start. SizeDelta is
        // read since SetSize writes that same value.
        var (size, place) = (Rect(element).SizeDelta, Place(element));
        element.SceneObject.SetActive(true);
        AnimateSizeAndPosition(element, tweens, callback, GetRandomAbsoluteVec2Int(500), GetRandomVec2Int(1000),
            size, place, duration);
    }

    /// In equal steps, one a frame; for callers that run it as a routine of their own.
    public static IEnumerator TweenScale(SceneObject target, Vector3 startScale, Vector3 endScale, float duration,
        Action? callback = null)
    {
        var step = Time.Delta;
        // The count is fixed by the first frame's time: duration 1 at 0.3 a frame gives 3 steps,
        // each adding a third of the way. A frame time of 0 would make the division infinite, so
        // it gives 0 steps and the loop is skipped.
        var steps = step > 0 ? (int)(duration / step) : 0;
        target.Transform.LocalScale = startScale;
        for (var i = 0; i < steps; i++)
        {
            target.Transform.LocalScale += (endScale - startScale) / steps;
            yield return Wait.Seconds(step);
        }
        callback?.Invoke();
    }

    /// <summary>
    /// Whatever isn't the negative side counts as positive, so Up in a horizontal slide means
    /// right.
    /// </summary>
    static int Outwards(Direction side, Direction negative) => side == negative ? -1 : 1;

    static Task SlideOut(EngineComponent element, List<Tween> tweens, Vector2 way, float duration, bool isDisabled,
        Action? callback)
    {
        var place = Place(element);
        // Only z changes here, to 0, so that the tween runs flat to an end that has z 0 too.
        SetLocalPosition(element, place);
        return Run(Tween.LocalPosition(element.Transform, new(place + way, 0), duration), tweens, () =>
        {
            // Place and active state are settled before the callback, which may therefore move the
            // element or switch it on again without being overruled.
            SetLocalPosition(element, place);
            if (isDisabled) element.SceneObject.SetActive(false);
            callback?.Invoke();
        });
    }

    static Task Scale(EngineComponent element, List<Tween> tweens, Vector3 start, Vector3 end, bool isRestored,
        TweenOptions how, Action? callback)
    {
        // The scale from before the call, not `start`: an element at 1 that goes from 0.5 to 2
        // ends at 1 if restored, otherwise at 2.
        var before = element.Transform.LocalScale;
        element.Transform.LocalScale = start;
        return Run(Tween.Scale(element.Transform, end, how), tweens, () =>
        {
            if (isRestored) element.Transform.LocalScale = before;
            callback?.Invoke();
        });
    }

    /// <summary>
    /// Finished tweens aren't taken out of the list here; clearing it is up to the caller.
    /// </summary>
    static Task Run(Tween tween, List<Tween> tweens, Action? atEnd)
    {
        var end = new TaskCompletionSource();
        tweens.Add(tween.OnComplete(() =>
        {
            atEnd?.Invoke();
            // Comes after `atEnd`, so code awaiting the task finds the element already restored or
            // switched off. That code may run right inside this call.
            end.SetResult();
        }));
        return end.Task;
    }
}
