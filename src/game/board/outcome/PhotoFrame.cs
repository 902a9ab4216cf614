using System.Linq;

namespace Lavafall;

/// Finds the part of the board for a photo: what it is of is whole in it, and its edge cuts through nobody's head, no text and
/// no chest.
static class PhotoFrame
{
    /// The largest is as wide as the board is seen while one plays.
    const float Step = 0.2f, Largest = 1.28f;
    const int Sizes = 4;
    /// A board is higher than wide: what is told may lie far above each other. The photo is upright then.
    const float Tallest = 1.65f;
    /// Around what it is of.
    const float Air = 0.25f;
    /// So far what it is of may lie from the middle, in parts of the photo.
    const float FarthestAside = 0.3f;
    /// Only where the usual photo would cut somebody in two: so near may it be, and so far aside what it is of.
    const float Nearest = 0.64f, StillInIt = 0.46f;
    /// A tuft of hair may be missing, or a bit of a stranger's hat be seen.
    const float Trifle = 0.04f;
    /// No company is worth a head cut in two.
    const float Cut = 5, Headless = 2, WholeHead = -0.3f, Aside = 0.05f, Larger = 0.6f, Company = -0.5f;
    /// Of rock or sand around the rooms, no more is seen than need be: in a shaft, a square photo holds less of it.
    const float Bare = 2, Square = 0.15f;
    /// Half a photo of nothing tells less than a smaller picture of more.
    const float HalfBare = 0.45f, ClearlyLess = 0.1f;
    /// What lies far above each other is seen in a narrow one, if strangers stand beside it.
    const float Narrow = 0.75f;
    const int Looks = 6;
    /// In heads with their hats: so much of somebody is below his.
    const float Body = 0.35f;

    /// As many of these as the largest picture holds. The first is the most important.
    internal static Rect Gather(List<Rect> things, Vector2 size, float largest = Largest, float tallest = 0)
    {
        var all = things[0];
        foreach (var thing in things)
            if (all.Encapsulate(thing) is var more && Fits(more, size, largest, tallest)) all = more;
        return all;
    }

    internal static bool Holds(Rect things, Vector2 size) => Fits(things, size, Largest, Tallest);

    static bool Fits(Rect things, Vector2 size, float largest, float tallest) =>
        Scale(things with { Height = 0 }, size) <= largest && Scale(things, size) <= MathF.Max(largest, tallest);

    /// The things that are told of, and somebody among them: a place where nobody is seen says little. If they lie too far apart, it is he.
    internal static Rect Told(List<Rect> things, Vector2 size, List<Rect> heads)
    {
        var all = Gather(things, size, tallest: Tallest);
        var somebody = HasHead(all) ? -1 : things.FindIndex(HasHead);
        return somebody < 0 ? all : Gather([things[somebody], .. things], size, tallest: Tallest);

        bool HasHead(Rect area) => heads.Exists(head => area.Contains(head.Center));
    }

    /// Of all that is told and who is near, or of less, where only that can be had without half of somebody else. With what it is of.
    internal static (Rect Photo, Rect Things) Of(List<Rect> told, List<Rect> others, Vector2 size, List<Rect> heads, List<Rect> uncut, List<Rect> company,
        Func<Rect, Predicate<Vector2>?> roomAround, Rect? view)
    {
        var all = Told(told, size, heads);
        var (best, things, least) = (default(Rect), all, int.MaxValue);
        foreach (var some in (ReadOnlySpan<Rect>)[Gather([all, .. others], size), all, told[0]])
        {
            if (least == 0) break;
            var photo = Around(some, size, heads, uncut, company, roomAround(some), view);
            if (Cuts(photo, heads, uncut) is var cuts && cuts < least) (best, things, least) = (photo, some, cuts);
        }
        if (roomAround(things) is not { } isRoom) return (best, things);
        var bare = BareShare(best, isRoom);
        if (bare < HalfBare) return (best, things);
        var more = Gather([all, .. others], size, tallest: Tallest);
        var fuller = Around(more, size, heads, uncut, company, isRoom, view);
        return BareShare(fuller, isRoom) < bare - ClearlyLess && Cuts(fuller, heads, uncut) <= least ? (fuller, more) : (best, things);
    }

    /// What is `uncut` is whole in it or outside. Whatever keeps them company may be cut off, and is worth being seen. No photo goes beyond
    /// the `view` of the camera.
    internal static Rect Around(Rect things, Vector2 size, List<Rect> heads, List<Rect> uncut, List<Rect> company, Predicate<Vector2>? isRoom = null, Rect? view = null)
    {
        var usual = Usual(things, size, heads, uncut, company, isRoom, view);
        var cuts = Cuts(usual, heads, uncut);
        if (cuts == 0) return usual;
        var (best, least) = (usual, float.PositiveInfinity);
        foreach (var width in (ReadOnlySpan<float>)[size.X, size.Y, size.Y * Narrow])
        {
            if (Scale(things, new(width, size.Y)) > Largest) continue;
            var (area, price) = Best(things, new(width, size.Y), heads, uncut, company, isRoom, view, Nearest, StillInIt);
            if (price < least && Cuts(area, heads, uncut) < cuts) (best, least) = (area, price);
        }
        return best;
    }

    static int Cuts(Rect area, List<Rect> heads, List<Rect> uncut) =>
        heads.FindAll(head => IsHeadless(head, area)).Count + heads.Concat(uncut).Count(thing => Price(Share(thing, area), 0) > 0);

    static Rect Usual(Rect things, Vector2 size, List<Rect> heads, List<Rect> uncut, List<Rect> company, Predicate<Vector2>? isRoom, Rect? view)
    {
        if (Scale(things, size) is > Largest and var tall) return Upright(new(size.X * Largest, size.Y * tall));
        var (wide, price) = Best(things, size, heads, uncut, company, isRoom, view);
        var square = new Vector2(MathF.Min(size.X, size.Y));
        if (isRoom == null || Scale(things, square) > Largest) return wide;
        var (upright, other) = Best(things, square, heads, uncut, company, isRoom, view);
        return other + Square < price ? upright : wide;

        Rect Upright(Vector2 largest)
        {
            var (best, least) = (Rect.Around(things.Center, largest), float.PositiveInfinity);
            foreach (var width in (ReadOnlySpan<float>)[largest.X, MathF.Min(largest.Y, largest.X), largest.Y * Narrow])
                if (width >= things.Width + 2 * Air && Best(things, new(width, largest.Y), heads, uncut, company, isRoom, view) is var one && one.Price < least) (best, least) = one;
            return best;
        }
    }

    static (Rect Area, float Price) Best(Rect things, Vector2 size, List<Rect> heads, List<Rect> uncut, List<Rect> company, Predicate<Vector2>? isRoom, Rect? view,
        float nearest = 1, float aside = FarthestAside)
    {
        var smallest = MathF.Max(nearest, Scale(things, size));
        var (best, least) = (Rect.Around(things.Center, size * smallest), float.PositiveInfinity);
        for (var i = 0; i <= Sizes; i++)
        {
            var scale = smallest + (Largest - smallest) * i / Sizes;
            var farthest = size * scale * aside;
            var spare = Vector2.Max((size * scale - things.Size) / 2 - new Vector2(Air), default);
            var room = Vector2.Min(spare, farthest);
            for (var x = -room.X; x <= room.X; x += Step)
                for (var y = -room.Y; y <= room.Y; y += Step)
                {
                    var area = Rect.Around(things.Center + new Vector2(x, y), size * scale);
                    if (view is { } seen) area = Within(seen, area);
                    var price = MathF.Abs(scale - 1) * Larger + new Vector2(x, y).Length() * Aside;
                    foreach (var head in heads) price += Price(Share(head, area), WholeHead) + (IsHeadless(head, area) ? Headless : 0);
                    foreach (var thing in uncut) price += Price(Share(thing, area), 0);
                    foreach (var thing in company) price += Share(thing, area) * Company;
                    if (isRoom != null && price < least) price += BareShare(area, isRoom) * Bare;
                    if (price < least) (best, least) = (area, price);
                }
        }
        return (best, least);
    }

    /// Moved there, as far as it fits.
    static Rect Within(Rect view, Rect area)
    {
        var room = Vector2.Max((view.Size - area.Size) / 2, default);
        return Rect.Around(Vector2.Clamp(area.Center, view.Center - room, view.Center + room), area.Size);
    }

    static float BareShare(Rect area, Predicate<Vector2> isRoom)
    {
        var bare = 0;
        for (var x = 0; x < Looks; x++)
            for (var y = 0; y < Looks; y++)
                if (!isRoom(area.Min + area.Size * new Vector2(x + 0.5f, y + 0.5f) / Looks)) bare++;
        return (float)bare / (Looks * Looks);
    }

    /// How much larger than usual a photo has to be to hold them.
    internal static float Scale(Rect things, Vector2 size) => MathF.Max((things.Width + 2 * Air) / size.X, (things.Height + 2 * Air) / size.Y);

    /// Legs hang in from above.
    static bool IsHeadless(Rect head, Rect area) =>
        Share(head, area) < Trifle && Share(Rect.FromCorners(head.Min - new Vector2(0, head.Height * Body), new(head.Max.X, head.Min.Y)), area) > Trifle;

    static float Price(float share, float whole) => share < Trifle ? 0 : share > 1 - Trifle ? whole : Cut;

    static float Share(Rect part, Rect area)
    {
        var seen = Vector2.Max(Vector2.Min(part.Max, area.Max) - Vector2.Max(part.Min, area.Min), default);
        return seen.X * seen.Y / MathF.Max(part.Width * part.Height, float.Epsilon);
    }
}
