namespace Lavafall.Engine.Animation;

/// How one object changes during a clip. Each channel is a list of [time, value]; what has none is left alone.
/// Places are local, turns degrees against the clock.
public sealed class KeyframeMove : IFieldHooks
{
    /// The object with the animator, if nothing else is given.
    [Designer] Transform? target;
    [Designer] Vector2[]? x;
    [Designer] Vector2[]? y;
    [Designer] Vector2[]? turn;
    [Designer] Vector2[]? scale;
    [Designer] Vector2[]? scaleX;
    [Designer] Vector2[]? scaleY;
    [Designer] Vector2[]? alpha;

    /// Active from a key with 1 on, inactive from one with 0.
    [Designer] Vector2[]? active;

    /// Of all stretches between the keys.
    [Designer] KeyEase ease;

    Channel? xs, ys, turns, scales, scalesX, scalesY, alphas, actives;

    void IFieldHooks.AfterFieldsLoaded()
    {
        (xs, ys, turns, alphas) = (Make(x, ease), Make(y, ease), Make(turn, ease), Make(alpha, ease));
        (scales, scalesX, scalesY) = (Make(scale, ease), Make(scaleX, ease), Make(scaleY, ease));
        actives = Make(active, KeyEase.Step);
    }

    internal void Show(float time, Transform animator)
    {
        var at = target ?? animator;
        if (at == null) return;
        if (actives != null) at.SceneObject.SetActive(actives.At(time) > 0);
        if (xs != null || ys != null)
            at.LocalPosition = at.LocalPosition with
            {
                X = xs?.At(time) ?? at.LocalPosition.X, Y = ys?.At(time) ?? at.LocalPosition.Y,
            };
        if (turns != null) at.LocalEulerAngles = at.LocalEulerAngles with { Z = turns.At(time) };
        if (scales != null) at.LocalScale = new(scales.At(time));
        if (scalesX != null || scalesY != null)
            at.LocalScale = at.LocalScale with
            {
                X = scalesX?.At(time) ?? at.LocalScale.X, Y = scalesY?.At(time) ?? at.LocalScale.Y,
            };
        if (alphas != null) Fade(at.SceneObject, alphas.At(time));
    }

    static void Fade(SceneObject target, float alpha)
    {
        foreach (var component in target.ComponentList)
            switch (component)
            {
                case Renderer renderer: renderer.Alpha = alpha; break;
                case Graphic graphic: graphic.Alpha = alpha; break;
                case CanvasGroup group: group.Alpha = alpha; break;
            }
    }

    static Channel? Make(Vector2[]? keys, KeyEase ease)
    {
        if (keys is null or []) return null;
        for (var i = 1; i < keys.Length; i++)
            if (keys[i].X <= keys[i - 1].X)
                throw new ArgumentException($"the key at {keys[i].X} must come after the one at {keys[i - 1].X}");
        return new(Array.ConvertAll(keys, key => new Keyframe(key.X, key.Y, ease)));
    }
}
