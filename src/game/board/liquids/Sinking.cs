namespace Lavafall;

/// How a thing goes down in lava: nobody believes that it is gone at once. The thing itself is. On a floor, or a burning pin, it melts
/// where it stands.
static class Sinking
{
    const float Seconds = 0.8f, Depth = 1.2f, Lean = 12, Melted = 0.15f;

    const float SecondsToMelt = 1.8f;

    const float SecondsOfGlow = 0.7f, DepthOfGold = 0.7f;
    static readonly Color RedHot = new(1, 0.45f, 0.2f), Charred = new(0.35f, 0.25f, 0.22f);

    /// Until the lava closes over what stood before it: the photo of a loss shows it whole. And until it has.
    const float TimeToTouch = 0.2f, TimeToDive = 0.3f;

    /// So little room below, as a part of the whole way, is a floor under a puddle.
    const float Shallow = 0.5f;

    /// Behind the lava, which hides what is below its surface.
    const int BehindLava = -1;

    /// A picture that is no wider is gone in a flame.
    const float Small = 0.8f;

    /// The loss of a treasure is shown by who tells it.
    internal static void Show(Ball ball)
    {
        if (ball.Type == EBallType.Coin) Glow(ball);
        else if (ball is not Target) Show(ball.SceneObject);
    }

    /// Gold turns red-hot, and the lava takes it in.
    static void Glow(Ball coin)
    {
        if (coin.GetComponent<SpriteRenderer>() is not { } picture) return;
        var copy = CopyOf(picture);
        var (place, from) = (copy.Transform, picture.Transform);
        (place.Position, place.LocalScale, copy.SortingOrder) = (from.Position, from.LocalScale, BehindLava);
        Tween.Color(copy, RedHot, SecondsOfGlow / 2);
        Tween.PositionY(place, from.Position.Y - DepthOfGold * RoomBelow(from, DepthOfGold), (SecondsOfGlow, Ease.InSine));
        Tween.Alpha(copy, 0, new(SecondsOfGlow / 4) { StartDelay = SecondsOfGlow * 3 / 4 });
        copy.SceneObject.Destroy(SecondsOfGlow);
    }

    internal static void Show(SceneObject thing)
    {
        var room = RoomBelow(thing.Transform, Depth);
        foreach (var look in thing.GetComponentsInChildren<SkeletalAnimation>(includeInactive: true))
            if (look.SceneObject.ActiveSelf) SinkTwice(look, () => look.SceneObject.Copy(thing.Transform.Parent).GetComponent<SkeletalAnimation>()!);
        // A boulder, which has its picture on its body.
        if (thing.GetComponent<SpriteRenderer>() is { } picture && picture.Bounds.Width > Small) SinkTwice(picture, () => CopyOf(picture));

        void SinkTwice(Renderer look, Func<Renderer> copy)
        {
            if (room < Shallow)
            {
                Char(Sink(look, copy(), look.SortingOrder));
                return;
            }
            Sink(look, copy(), BehindLava);
            Tween.Alpha(Sink(look, copy(), look.SortingOrder), 0, new(TimeToDive) { StartDelay = TimeToTouch });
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

    /// No lava closes over it: it stays whole to the eye until it has almost melted.
    static void Char(Renderer thing)
    {
        Tween.Color(thing, Charred, Seconds / 2);
        Tween.Alpha(thing, 0, new(Seconds / 4) { StartDelay = Seconds * 3 / 4 });
    }

    /// Treasures, stone and iron don't burn: in the flames of a pin they stand upright, glow, and melt down.
    internal static void Melt(SceneObject thing, SpriteRenderer picture, int order)
    {
        var copy = CopyOf(picture);
        copy.Transform.Parent = thing.Transform.Parent;            // the thing itself goes at once
        var (place, from) = (copy.Transform, picture.Transform);
        (place.Position, place.LocalScale, copy.SortingOrder) = (from.Position, from.LocalScale, order);
        Tween.Rotation(place, Vector3.Zero, SecondsToMelt / 8);
        Tween.Color(copy, RedHot, SecondsToMelt / 3);
        var melting = new TweenOptions(SecondsToMelt / 2) { StartDelay = SecondsToMelt / 2, Ease = Ease.InSine };
        Tween.ScaleY(place, from.LocalScale.Y * Melted, melting);
        Tween.PositionY(place, float.Lerp(picture.Bounds.Y, from.Position.Y, Melted), melting);
        copy.SceneObject.Destroy(SecondsToMelt);
    }

    /// How far it can go down, as a part of the whole way.
    static float RoomBelow(Transform thing, float depth)
    {
        var foot = thing.Position2D + new Vector2(0, 0.1f);
        return Physics.Raycast(foot, -Vector2.UnitY, depth, Layers.Mask("Ground", "Pin", "Stone"), out var floor) ? floor.Distance / depth : 1;
    }

    static SpriteRenderer CopyOf(SpriteRenderer picture)
    {
        var copy = new SceneObject(picture.SceneObject.Name, picture.Transform.Parent).AddComponent<SpriteRenderer>();
        (copy.Sprite, copy.Color) = (picture.Sprite, picture.Color);
        copy.Transform.LocalEulerAngles = picture.Transform.LocalEulerAngles;
        return copy;
    }
}
