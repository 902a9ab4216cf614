/*
 * Builds tweens by handing Start a target, the values packed as Vector4, the options and static
 * lambdas that find what they need in the TweenState. Most Transform tweens pass one lambda that
 * reads the start value into From and one that writes each value back through At. LocalEulerAngles
 * and Custom are given both ends, so they pass only the writer. PunchScale and Shake run a Custom
 * from 0 to 1 and add differences to the property instead of setting it.
 */
namespace Lavafall.Engine;

// What can be tweened. Each way writes one property; the start value is read when the tween starts.
public readonly partial struct Tween
{
    public static Tween Position(Transform t, Vector3 to, TweenOptions how) =>
        Start(t, to.AsVector4(), how, static s => s.From = At(s).Position.AsVector4(),
            static (s, v) => At(s).Position = v.AsVector3());

    /// <summary>
    /// A single number is packed into the vector and comes back from v.X, for the Y variants too.
    /// The writer reads Position anew and replaces one axis, so a tween on X and one on Y can run
    /// on the same object together.
    /// </summary>
    public static Tween PositionX(Transform t, float to, TweenOptions how) =>
        Start(t, new(to), how, static s => s.From = new(At(s).Position.X),
            static (s, v) => At(s).Position = At(s).Position with { X = v.X });

    public static Tween PositionY(Transform t, float to, TweenOptions how) =>
        Start(t, new(to), how, static s => s.From = new(At(s).Position.Y),
            static (s, v) => At(s).Position = At(s).Position with { Y = v.X });

    public static Tween LocalPosition(Transform t, Vector3 to, TweenOptions how) =>
        Start(t, to.AsVector4(), how, static s => s.From = At(s).LocalPosition.AsVector4(),
            static (s, v) => At(s).LocalPosition = v.AsVector3());

    public static Tween LocalPositionX(Transform t, float to, TweenOptions how) =>
        Start(t, new(to), how, static s => s.From = new(At(s).LocalPosition.X),
            static (s, v) => At(s).LocalPosition = At(s).LocalPosition with { X = v.X });

    public static Tween LocalPositionY(Transform t, float to, TweenOptions how) =>
        Start(t, new(to), how, static s => s.From = new(At(s).LocalPosition.Y),
            static (s, v) => At(s).LocalPosition = At(s).LocalPosition with { Y = v.X });

    public static Tween Scale(Transform t, float to, TweenOptions how) => Scale(t, new Vector3(to), how);

    public static Tween Scale(Transform t, Vector3 to, TweenOptions how) =>
        Start(t, to.AsVector4(), how, static s => s.From = At(s).LocalScale.AsVector4(),
            static (s, v) => At(s).LocalScale = v.AsVector3());

    public static Tween ScaleX(Transform t, float to, TweenOptions how) =>
        Start(t, new(to), how, static s => s.From = new(At(s).LocalScale.X),
            static (s, v) => At(s).LocalScale = At(s).LocalScale with { X = v.X });

    public static Tween ScaleY(Transform t, float to, TweenOptions how) =>
        Start(t, new(to), how, static s => s.From = new(At(s).LocalScale.Y),
            static (s, v) => At(s).LocalScale = At(s).LocalScale with { Y = v.X });

    /// Turns the short way round on each axis.
    public static Tween Rotation(Transform t, Vector3 toAngles, TweenOptions how) =>
        Start(t, toAngles.AsVector4(), how, static s => TurnShort(s, At(s).EulerAngles),
            static (s, v) => At(s).EulerAngles = v.AsVector3());

    public static Tween LocalRotation(Transform t, Vector3 toAngles, TweenOptions how) =>
        Start(t, toAngles.AsVector4(), how, static s => TurnShort(s, At(s).LocalEulerAngles),
            static (s, v) => At(s).LocalEulerAngles = v.AsVector3());

    /// Turns as far as the numbers say: 0 to 720 is twice round.
    public static Tween LocalEulerAngles(Transform t, Vector3 from, Vector3 to, TweenOptions how) =>
        Start(t, from.AsVector4(), to.AsVector4(), how,
            static (s, v) => At(s).LocalEulerAngles = v.AsVector3(), null);

    /// Calls back with each value, the first one included.
    public static Tween Custom(float from, float to, TweenOptions how, Action<float> changed, EngineObject? target = null)
    {
        // Without a delay the first value arrives before this method returns, so the callback
        // can't count on the caller holding the Tween yet, and an exception from it reaches the
        // caller. With a delay nothing is called here.
        if (how.StartDelay <= 0) changed(from);
        // The delegate travels in Callback, which lets the writer stay static; its cast must name
        // the very type that is passed last.
        return Start(target, new(from), new(to), how, static (s, v) => ((Action<float>)s.Callback!)(v.X), changed);
    }

    public static Tween Custom(Vector3 from, Vector3 to, TweenOptions how, Action<Vector3> changed,
        EngineObject? target = null)
    {
        if (how.StartDelay <= 0) changed(from);
        return Start(target, from.AsVector4(), to.AsVector4(), how,
            static (s, v) => ((Action<Vector3>)s.Callback!)(v.AsVector3()), changed);
    }

    public static Tween Custom(Color from, Color to, TweenOptions how, Action<Color> changed, EngineObject? target = null)
    {
        if (how.StartDelay <= 0) changed(from);
        return Start(target, Parts(from), Parts(to), how,
            static (s, v) => ((Action<Color>)s.Callback!)(new(v.X, v.Y, v.Z, v.W)), changed);
    }

    /// A pure wait, for what must come though the object is off by then, or may be stopped: the rule is `After`. With a
    /// target it ends silently when that is destroyed.
    public static Tween Delay(float seconds, Action? then = null, EngineObject? target = null, bool unscaled = false)
    {
        // Neither a value nor a writer is given: only the time counts.
        var wait = Start(target, default, default, new(seconds) { Unscaled = unscaled }, null, null);
        return then == null ? wait : wait.OnComplete(then);
    }

    /// A short shake of the size that dies away.
    public static Tween PunchScale(Transform t, Vector3 strength, float duration = 0.2f, int vibrations = 5)
    {
        // What this punch has added so far. Each call captures its own, so overlapping punches
        // take back only their own share.
        var added = Vector3.Zero;
        return Custom(0, 1, (duration, Ease.Linear), at =>
        {
            // The sine makes `vibrations` half swings while 1 - at shrinks them: with 5, at 0.1
            // gives 1 * 0.9 of the strength. At 1 the factor is 0, so the last step takes back
            // what is still added.
            var now = strength * (MathF.Sin(at * vibrations * MathF.PI) * (1 - at));
            t.LocalScale += now - added;             // a second punch may begin before the first one is over
            added = now;
        }, t);
    }

    /// A short shake of the place that dies away.
    public static Tween ShakePosition(Transform t, Vector3 strength, float duration = 0.3f, int vibrations = 10) =>
        Shake(strength, duration, vibrations, way => t.LocalPosition += way, t);

    /// `move` gets each step of the way.
    internal static Tween Shake(Vector3 strength, float duration, int vibrations, Action<Vector3> move, EngineObject target)
    {
        var added = Vector3.Zero;
        return Custom(0, 1, (duration, Ease.Linear), at =>
        {
            var swing = at * vibrations * MathF.PI;
            // Y swings 1.3 times as fast and starts one radian ahead, so the path isn't a straight
            // line; at 0 it already stands at sin(1), about 0.84 of strength.Y. The Z of the
            // strength has no effect.
            var now = strength * new Vector3(MathF.Sin(swing), MathF.Sin(swing * 1.3f + 1), 0) * (1 - at);
            move(now - added);
            added = now;
        }, target);
    }

    /// <summary>
    /// The cast holds because the tweens that use it start with a Transform as their target.
    /// </summary>
    static Transform At(TweenState state) => (Transform)state.Target!;

    /// <summary>
    /// Replaces To by the same direction counted from the current angles. From 350 to 10 the way is
    /// -340, HalfTurn makes it 20 and To becomes 370, so the value runs on past 360 instead of back
    /// through 180.
    /// </summary>
    static void TurnShort(TweenState state, Vector3 from)
    {
        state.From = from.AsVector4();
        var way = state.To.AsVector3() - from;
        state.To = (from + new Vector3(HalfTurn(way.X), HalfTurn(way.Y), HalfTurn(way.Z))).AsVector4();
    }

    /// <summary>
    /// Shifting by 180 before the wrap and back after it centres the range on zero: -340 becomes
    /// -160, wraps to 200 and ends as 20.
    /// </summary>
    static float HalfTurn(float degrees) => Angles.Wrap(degrees + 180) - 180;
}
