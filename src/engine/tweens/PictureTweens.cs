/*
 * Starts tweens of renderers, materials, sounds and the camera. Those of a renderer, a sound or
 * the camera go through `Start`, whose lambdas capture nothing, find their object in the state's
 * `Target` and read the start value when the tween begins. Those of a material go through
 * `Custom`, which is given the start value by the call itself.
 */
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

// The properties of renderers, materials, sounds and the camera that can be tweened.
public readonly partial struct Tween
{
    public static Tween Alpha(Renderer renderer, float to, TweenOptions how) =>
        Start(renderer, new(to), how, static s => s.From = new(((Renderer)s.Target!).Alpha),
            static (s, v) => ((Renderer)s.Target!).Alpha = v.X);

    public static Tween Color(Renderer renderer, Color to, TweenOptions how) =>
        Start(renderer, Parts(to), how, static s => s.From = Parts(((Renderer)s.Target!).Color),
            static (s, v) => ((Renderer)s.Target!).Color = new(v.X, v.Y, v.Z, v.W));

    /// Of a shared material this changes everything that uses it; of `Renderer.Material` only that renderer.
    public static Tween Material(Material material, string value, float to, TweenOptions how) =>
        Custom(material[value], to, how, now => material[value] = now, material);

    /// <summary>
    /// The colour is read here, as an argument: even after a start delay the tween sets out from
    /// what the material had at this call.
    /// </summary>
    public static Tween Material(Material material, Color to, TweenOptions how) =>
        Custom(material.Color, to, how, now => material.Color = now, material);

    public static Tween Volume(AudioSource source, float to, TweenOptions how) =>
        Start(source, new(to), how, static s => s.From = new(((AudioSource)s.Target!).Volume),
            static (s, v) => ((AudioSource)s.Target!).Volume = v.X);

    public static Tween CameraSize(Camera camera, float to, TweenOptions how) =>
        Start(camera, new(to), how, static s => s.From = new(((Camera)s.Target!).Size),
            static (s, v) => ((Camera)s.Target!).Size = v.X);
}
