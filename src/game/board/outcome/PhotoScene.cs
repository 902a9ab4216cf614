using System.Linq;

namespace Lavafall;

/// Who and what is on the board when a photo is taken, and so what an area of it would be worth as a photo: heads and whatever else is `Uncut`
/// are whole in it or outside. Whatever keeps them company may be cut off, and is worth being seen.
sealed record PhotoScene
{
    /// A tuft of hair may be missing, or a bit of a stranger's hat be seen.
    const float Trifle = 0.04f;
    /// No company is worth a head cut in two.
    const float Cut = 5, Headless = 2, WholeHead = -0.3f, Companion = -0.5f, HalfDetail = 0.2f;
    const int Looks = 6;
    /// In heads with their hats: so much of somebody is below his.
    const float Body = 0.35f;

    internal List<Rect> Heads { get; init; } = [];
    internal List<Rect> Uncut { get; init; } = [];
    internal List<Rect> Company { get; init; } = [];
    /// Half of it looks like a slip, but somebody in the middle is worth more.
    internal List<Rect> Details { get; init; } = [];

    /// Not the ground around the rooms. Nothing where there are no rooms.
    internal Predicate<Vector2>? IsRoom { get; init; }

    /// What the camera sees: no photo goes beyond that.
    internal Rect? View { get; init; }

    /// Outside of all rooms, the ground is as good as anything.
    internal PhotoScene At(Vector2 place) => IsRoom?.Invoke(place) == false ? this with { IsRoom = null } : this;

    internal int Cuts(Rect area) =>
        Heads.Count(head => IsHeadless(head, area)) + Heads.Concat(Uncut).Count(thing => PriceOf(Share(thing, area), 0) > 0);

    /// The less the better.
    internal float Price(Rect area)
    {
        var price = 0f;
        foreach (var head in Heads) price += PriceOf(Share(head, area), WholeHead) + (IsHeadless(head, area) ? Headless : 0);
        foreach (var thing in Uncut) price += PriceOf(Share(thing, area), 0);
        foreach (var thing in Details) price += Share(thing, area) is > Trifle and < 1 - Trifle ? HalfDetail : 0;
        foreach (var thing in Company) price += Share(thing, area) * Companion;
        return price;
    }

    internal float BareShare(Rect area)
    {
        if (IsRoom == null) return 0;
        var bare = 0;
        for (var x = 0; x < Looks; x++)
            for (var y = 0; y < Looks; y++)
                if (!IsRoom(area.Min + area.Size * new Vector2(x + 0.5f, y + 0.5f) / Looks)) bare++;
        return (float)bare / (Looks * Looks);
    }

    /// Moved there, as far as it fits.
    internal Rect InView(Rect area)
    {
        if (View is not { } view) return area;
        var room = Vector2.Max((view.Size - area.Size) / 2, default);
        return Rect.Around(Vector2.Clamp(area.Center, view.Center - room, view.Center + room), area.Size);
    }

    /// Legs hang in from above.
    static bool IsHeadless(Rect head, Rect area) =>
        Share(head, area) < Trifle && Share(Rect.FromCorners(head.Min - new Vector2(0, head.Height * Body), new(head.Max.X, head.Min.Y)), area) > Trifle;

    static float PriceOf(float share, float whole) => share < Trifle ? 0 : share > 1 - Trifle ? whole : Cut;

    static float Share(Rect part, Rect area)
    {
        var seen = Vector2.Max(Vector2.Min(part.Max, area.Max) - Vector2.Max(part.Min, area.Min), default);
        return seen.X * seen.Y / MathF.Max(part.Width * part.Height, float.Epsilon);
    }
}
