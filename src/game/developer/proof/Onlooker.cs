namespace Lavafall;

/// Somebody who only looks at a board, and notes what gets somewhere new when all should long have come to rest: clocks,
/// and whatever can touch the hero. Who walks up and down on his beat is no news.
public sealed class Onlooker
{
    /// Pieces settle, and sentries show their beat.
    const float SecondsToSettle = 12, SecondsBetweenLooks = 0.2f;
    const float NewGround = 0.4f, NewShare = 0.01f;

    readonly Dictionary<EngineComponent, (Vector2 Low, Vector2 High)> known = [];
    readonly SortedSet<string> news = [];

    Onlooker() { }

    /// Begins when he could touch the board, and returns the names of all that has moved on.
    public static async Task<IReadOnlyCollection<string>> Look(float seconds)
    {
        await ProofPlayer.Start();
        var onlooker = new Onlooker();
        await onlooker.Watch(seconds);
        return onlooker.news;
    }

    async Task Watch(float seconds)
    {
        for (var start = Time.Now; Time.Now - start < seconds;)
        {
            var isNews = Time.Now - start > SecondsToSettle;
            foreach (var body in Runtime.Current.Scenes.FindAll<Collider>())
                if (body.Enabled) Note(body, body.Transform.Position2D, NewGround, isNews);
            foreach (var bar in Runtime.Current.Scenes.FindAll<Image>()) Note(bar, new(bar.FillAmount, 0), NewShare, isNews);
            foreach (var slider in Runtime.Current.Scenes.FindAll<Slider>())
                Note(slider, new(slider.NormalizedValue, 0), NewShare, isNews);
            foreach (var text in Runtime.Current.Scenes.FindAll<Text>())
                Note(text, new(text.Value.GetHashCode(), 0), NewShare, isNews);
            await Frames.Seconds(SecondsBetweenLooks);
        }
    }

    void Note(EngineComponent thing, Vector2 now, float tolerance, bool isNews)
    {
        var isKnown = known.TryGetValue(thing, out var range);
        if (!isKnown) range = (now, now);
        if (!isKnown || !isNews) known[thing] = (Vector2.Min(range.Low, now), Vector2.Max(range.High, now));
        else if (Vector2.Distance(now, Vector2.Clamp(now, range.Low, range.High)) > tolerance) news.Add(thing.Name);
    }
}
