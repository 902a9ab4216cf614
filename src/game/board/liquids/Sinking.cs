namespace Lavafall;

/// How a thing goes down in lava: nobody believes that it is gone at once. The thing itself is. On a floor, or a burning pin, it melts
/// where it stands.
static class Sinking
{
    const float Seconds = 0.8f, Depth = 1.2f, Lean = 12, Melted = 0.15f;

    /// Until the lava has closed over what stood before it.
    const float TimeToDive = 0.3f;

    /// Behind the lava, which hides what is below its surface.
    const int BehindLava = -1;

    /// A picture that is no wider is gone in a flame, too.
    const float Small = 0.8f;

    /// A coin is gone in a flame, and the loss of a treasure is shown by who tells it.
    internal static void Show(Ball ball)
    {
        if (ball is not Target && ball.Type != EBallType.Coin) Show(ball.SceneObject);
    }

    internal static void Show(SceneObject thing)
    {
        var foot = thing.Transform.Position2D + new Vector2(0, 0.1f);
        // How far it can go down, as a part of the whole way.
        var room = Physics.Raycast(foot, -Vector2.UnitY, Depth, Layers.Mask("Ground", "Pin", "Stone"), out var floor)
            ? floor.Distance / Depth : 1;
        foreach (var look in thing.GetComponentsInChildren<SkeletalAnimation>(includeInactive: true))
            if (look.SceneObject.ActiveSelf) SinkTwice(look, () => look.SceneObject.Copy(thing.Transform.Parent).GetComponent<SkeletalAnimation>()!);
        // A boulder, which has its picture on its body.
        if (thing.GetComponent<SpriteRenderer>() is { } picture && picture.Bounds.Width > Small) SinkTwice(picture, () => CopyOf(picture));

        void SinkTwice(Renderer look, Func<Renderer> copy)
        {
            Sink(look, copy(), BehindLava);
            Tween.Alpha(Sink(look, copy(), look.SortingOrder), 0, TimeToDive);
        }

        Renderer Sink(Renderer look, Renderer copy, int order)
        {
            var (place, from) = (copy.Transform, look.Transform);
            (place.Position, place.LocalScale, copy.SortingOrder) = (from.Position, from.LocalScale, order);
            Tween.PositionY(place, from.Position.Y - Depth * room, (Seconds, Ease.InSine));
            Tween.ScaleY(place, from.LocalScale.Y * float.Lerp(Melted, 1, room), (Seconds, Ease.InSine));
            Tween.Rotation(place, new(0, 0, from.Turn + Lean * room), Seconds);
            copy.SceneObject.Destroy(Seconds);
            return copy;
        }
    }

    static SpriteRenderer CopyOf(SpriteRenderer picture)
    {
        var copy = new SceneObject(picture.SceneObject.Name, picture.Transform.Parent).AddComponent<SpriteRenderer>();
        (copy.Sprite, copy.Color) = (picture.Sprite, picture.Color);
        copy.Transform.LocalEulerAngles = picture.Transform.LocalEulerAngles;
        return copy;
    }
}
