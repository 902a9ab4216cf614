namespace Lavafall.Engine.Animation;

/// A film. The game films nothing: a film is a small stage, a template whose key-frame animator plays all of it.
public sealed class VideoClip : DataAsset
{
    [Designer] SceneObject stage;

    /// The size of its picture in pixels, for those who ask.
    [Designer] Vector2 size = new(1080, 1920);

    internal SceneObject Stage => stage;
    public int Width => (int)size.X;
    public int Height => (int)size.Y;

    /// Seconds.
    public float Length => Film(stage).Length;

    internal KeyframeClip Film(SceneObject on) => on.GetComponent<KeyframeAnimator>()?.Clips is [var film, ..]
        ? film
        : throw new InvalidOperationException(
            $"The stage {stage.Name} of the video {Id} needs a KeyframeAnimator with a clip.");
}
