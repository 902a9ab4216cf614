/*
 * Starts tweens that move, resize, fade or colour interface objects. Each method packs its end
 * value into a Vector4 and hands `Start` two lambdas: one reads the start value from the state's
 * target into `From`, the other writes each new value back. The start value is read at once if
 * there is no start delay, else when the delay is over, and again if a sequence takes the tween
 * over.
 */
namespace Lavafall.Engine;

// The properties of interface objects that can be tweened.
public readonly partial struct Tween
{
    public static Tween AnchoredPosition(UIRect rect, Vector2 to, TweenOptions how) =>
        Start(rect, to.AsVector4(), how, static s => s.From = In(s).AnchoredPosition.AsVector4(),
            static (s, v) => In(s).AnchoredPosition = v.AsVector2());

    /// <summary>
    /// Y is read anew at each write, so a tween of Y can run on the same rect at the same time.
    /// </summary>
    public static Tween AnchoredPositionX(UIRect rect, float to, TweenOptions how) =>
        Start(rect, new(to), how, static s => s.From = new(In(s).AnchoredPosition.X),
            static (s, v) => In(s).AnchoredPosition = In(s).AnchoredPosition with { X = v.X });

    /// <summary>
    /// The number travels in the vector's X, though it lands in Y.
    /// </summary>
    public static Tween AnchoredPositionY(UIRect rect, float to, TweenOptions how) =>
        Start(rect, new(to), how, static s => s.From = new(In(s).AnchoredPosition.Y),
            static (s, v) => In(s).AnchoredPosition = In(s).AnchoredPosition with { Y = v.X });

    public static Tween SizeDelta(UIRect rect, Vector2 to, TweenOptions how) =>
        Start(rect, to.AsVector4(), how, static s => s.From = In(s).SizeDelta.AsVector4(),
            static (s, v) => In(s).SizeDelta = v.AsVector2());

    public static Tween Alpha(Graphic graphic, float to, TweenOptions how) =>
        Start(graphic, new(to), how, static s => s.From = new(((Graphic)s.Target!).Alpha),
            static (s, v) => ((Graphic)s.Target!).Alpha = v.X);

    public static Tween Alpha(CanvasGroup group, float to, TweenOptions how) =>
        Start(group, new(to), how, static s => s.From = new(((CanvasGroup)s.Target!).Alpha),
            static (s, v) => ((CanvasGroup)s.Target!).Alpha = v.X);

    public static Tween Color(Graphic graphic, Color to, TweenOptions how) =>
        Start(graphic, Parts(to), how, static s => s.From = Parts(((Graphic)s.Target!).Color),
            static (s, v) => ((Graphic)s.Target!).Color = new(v.X, v.Y, v.Z, v.W));

    static UIRect In(TweenState state) => (UIRect)state.Target!;
}
